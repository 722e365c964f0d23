/*
 * Parses JSON and reads values out of it, with a fallback for whatever doesn't fit. The lookups
 * return references, to the constants below when nothing is found, so they can be chained without
 * checks. The converters build on each other: IntOf and FlagOf use LongOf, which leaves fractions
 * and texts to NumberOf.
 */
#include "game/core/tools/json.h"

#include <charconv>
#include <cmath>

// ValueIn returns this by reference, so it has to outlive the call.
static const Json nothing;
static const Json emptyList = Json::array();

// Copying and printing go down level by level, on the stack.
static bool IsTooDeep(std::string_view text) {
    constexpr int deepest = 100;
    int depth = 0;
    bool isInText = false;
    for (size_t i = 0; i < text.size() && depth <= deepest; i++) {
        const char c = text[i];
        if (c == '"') isInText = !isInText;
        if (isInText)
            i += c == '\\';
        else
            depth += (c == '[' || c == '{') - (c == ']' || c == '}');
    }
    return depth > deepest;
}

Json ParseJson(std::string_view text) {
    if (IsTooDeep(text)) return {};
    // The false turns exceptions off; a text that can't be parsed comes back as discarded and
    // becomes null.
    Json json = Json::parse(text, nullptr, false);
    return json.is_discarded() ? Json() : json;
}

std::string JsonText(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

const Json& ValueIn(const Json& object, std::string_view name) {
    if (!object.is_object()) return nothing;
    const auto found = object.find(name);
    return found == object.end() ? nothing : *found;
}

const Json& ListIn(const Json& object, std::string_view name) {
    const Json& value = ValueIn(object, name);
    return value.is_array() ? value : emptyList;
}

int64_t LongOf(const Json& value, int64_t otherwise) {
    // Integers are taken directly, because a double holds them exactly only up to 2^53.
    if (value.is_number_integer()) return value.get<int64_t>();
    if (value.is_boolean()) return value.get<bool>();
    const double number = NumberOf(value, NAN);
    // NAN fails the comparison and so leads to `otherwise`. The bound lies just below 2^63, which
    // keeps the cast in range; 12.7 becomes 12.
    return std::abs(number) < 9e18 ? static_cast<int64_t>(number) : otherwise;
}

int IntOf(const Json& value, int otherwise) {
    const int64_t number = LongOf(value, otherwise);
    // A number that doesn't survive the cast is too large for an int: 3000000000 would turn
    // negative, so `otherwise` is returned.
    return number == static_cast<int>(number) ? static_cast<int>(number) : otherwise;
}

double NumberOf(const Json& value, double otherwise) {
    if (value.is_number()) return value.get<double>();
    if (!value.is_string()) return otherwise;
    const auto& text = value.get_ref<const std::string&>();
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must take up the whole text: "12" is read, "12a" gives `otherwise`.
    return error == std::errc() && end == text.data() + text.size() ? number : otherwise;
}

std::string TextOf(const Json& value, std::string_view otherwise) {
    if (value.is_string()) return value.get<std::string>();
    if (value.is_null()) return std::string(otherwise);
    return JsonText(value);
}

bool FlagOf(const Json& value, bool otherwise) {
    if (value.is_boolean()) return value.get<bool>();
    if (value.is_string() && value == "true") return true;
    if (value.is_string() && value == "false") return false;
    // Numbers lose their fraction before the test, so 0.5 counts as false.
    return LongOf(value, otherwise) != 0;
}
