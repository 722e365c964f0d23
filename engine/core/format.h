#pragma once
#include <fmt/format.h>

// Format("{}/{}", stars, wanted); the text is checked against its arguments when compiled.
template <class... Args>
std::string Format(fmt::format_string<Args...> text, Args&&... args) {
    return fmt::format(text, std::forward<Args>(args)...);
}
