#pragma once
#include <optional>
#include <string>

namespace Files {

// What WriteLater was given for the file and hasn't written yet.
std::optional<std::string> PendingContent(const std::string& path);

}  // namespace Files
