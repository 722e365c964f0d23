#pragma once
#include <string_view>

#include "game/core/tools/json.h"

// Tells the device's analytics what the player does. Never waits and never fails.
namespace Analytics {

// Without properties, or with an object of them: {{"position", "sign"}, {"star", 3}}.
void Track(std::string_view event, const Json& properties = nullptr);

double Number(float value);  // with the digits that it has, and no more: 0.1 rather than 0.10000000149

}  // namespace Analytics
