#pragma once
#include <string_view>

namespace CommonData {

// A line for "operalog.txt" in the player's folder: what changed the totals, for questions to support.
void Logtest(std::string_view line);

}  // namespace CommonData
