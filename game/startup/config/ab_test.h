#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/tools/json.h"

// Splits players into groups, once per installation, by weights from the remote configuration.
namespace ABTest {

// "50_30" is 50, 30 and the remaining 20 per cent; throws when the text isn't made of weights.
std::vector<int> ParseABTestWeight(const std::string& weightStr);
// The group kept under `key`, or a new draw by these weights.
int CalcABTestType(const std::string& weightStr, const std::string& key);

// Draws this player's group of one of the remote configuration's experiments, unless that was done before.
void DrawGroup(std::string_view groupKey, const Json& config);
// Which of the server's configurations this player is to get; -1 where the store tries none out.
int DrawRemoteConfigGroup(const Json& tests);

}  // namespace ABTest
