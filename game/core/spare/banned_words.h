#pragma once
#include <string>
#include <string_view>
#include <vector>

// Words that no text of a player may show. Places and lengths count letters, not bytes.
namespace Fun {

inline std::vector<std::string> szBadChar;

int HaveShieldTxt(std::string_view content, int startidx);  // where the first begins; -1: nowhere
// With `mask` for each of their letters. Of two words, one inside the other, the longer counts.
std::string GetShieldTxt(std::string content, std::string_view mask);

}  // namespace Fun
