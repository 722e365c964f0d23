#pragma once
#include <string_view>

// The plain name of a class, also of one that is only declared so far.
template <class T>
constexpr std::string_view TypeName() {
    constexpr std::string_view text = __PRETTY_FUNCTION__;  // "... [with T = Name; ...]" or "... [T = Name]"
    constexpr size_t from = text.find("T = ") + 4;
    constexpr std::string_view full = text.substr(from, text.find_first_of(";]", from) - from);
    constexpr size_t scope = full.rfind("::");
    return scope == full.npos ? full : full.substr(scope + 2);
}
