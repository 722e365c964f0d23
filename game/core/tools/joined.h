#pragma once
#include <string>
#include <string_view>
#include <vector>

// Names kept in one text, "a|b" or "a,b". Names are compared whole: "t1" isn't in "t12".
namespace Joined {

std::vector<std::string> Split(std::string_view text, char separator);    // with empty pieces: "" has one
std::vector<std::string> Entries(std::string_view text, char separator);  // without them
std::string Join(const std::vector<std::string>& names, char separator);
bool Has(std::string_view text, std::string_view name, char separator);

}  // namespace Joined
