#pragma once
#include <string_view>

#include "game/core/json.h"

// Tells the device's analytics what the player does. Never waits and never fails.
namespace Analytics {

// Without properties, or with an object of them: {{"position", "sign"}, {"star", 3}}.
void Track(std::string_view event, const Json& properties = nullptr);

}  // namespace Analytics
