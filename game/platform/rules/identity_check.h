#pragma once
#include <optional>
#include <string>

#include "engine/core/task.h"

// Asks the identity service how old a person is.
namespace IdentityCheck {

struct Answer {
    bool readable = false;     // otherwise the service can't be reached, or talks nonsense
    std::optional<int> adult;  // 0 or 1; none when name and number don't belong together
};
Task<Answer> Ask(std::string name, std::string id);

std::string Body(const std::string& name, const std::string& id, const std::string& distinctId);
Answer Read(const std::string& reply);

}  // namespace IdentityCheck
