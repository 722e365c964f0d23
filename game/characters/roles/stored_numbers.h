#pragma once
#include <string>
#include <string_view>
#include <vector>

// A row of numbers as the account record keeps it: "3|0|12".
namespace StoredNumbers {

std::string ToText(const std::vector<int>& numbers);
// As many as `defaults`, which stand in for those that are missing. What is no number reads as 0.
std::vector<int> FromText(std::string_view text, std::vector<int> defaults);

}  // namespace StoredNumbers
