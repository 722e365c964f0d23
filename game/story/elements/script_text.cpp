/*
 * Reads numbers, pairs and lists out of template text, with Parse as the strict core that the
 * number readers share.
 */
#include "game/story/elements/script_text.h"

#include <charconv>

#include "engine/core/format.h"
#include "game/core/tools/joined.h"

namespace ScriptText {

static constexpr float largestNumber = 1e6f;

template <class T>
static T Parse(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that doesn't fit, so "12a" yields 12 and is refused
    // because the end wasn't reached.
    if (error != std::errc() || end != text.data() + text.size())
        throw ScriptFault(Format("\"{}\" is not a number", text));
    return number;
}

int Integer(std::string_view text) { return Parse<int>(text); }

float Number(std::string_view text) {
    const float number = Parse<float>(text);
    // Written as a negation so that NaN, which fails such a comparison, is refused along with
    // infinity.
    if (!(std::abs(number) <= largestNumber)) throw ScriptFault(Format("{} is too large", text));
    return number;
}

Vec2 Pair(std::string_view text) {
    const auto parts = Joined::Split(text, ',');
    // Entries past the second are ignored: "1,2,3" gives (1, 2).
    return {Number(Entry(parts, 0)), Number(Entry(parts, 1))};
}

std::vector<int> Integers(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string& part : Joined::Split(text, ',')) numbers.push_back(Integer(part));
    return numbers;
}

std::vector<std::string> ListOrNone(std::string_view text, char separator) {
    return text.empty() ? std::vector<std::string>() : Joined::Split(text, separator);
}

}  // namespace ScriptText
