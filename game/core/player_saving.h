/*
 * Keeps values by name in the preferences: plain kinds go straight through, dates become text,
 * lists and tables become JSON. Each getter takes the value to answer with when nothing usable is
 * stored. A name has to be read with the kind it was written with, as the kind isn't stored beside
 * it.
 */
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/preferences.h"
#include "game/core/dates.h"
#include "game/core/json.h"

// Preferences of richer kinds: dates, lists, tables. What is missing or unreadable is the default.
namespace PlayerSaving {

inline void setString(std::string_view name, std::string_view value) { Preferences::SetString(name, value); }
inline std::string getString(std::string_view name, std::string_view otherwise) {
    return Preferences::GetString(name, otherwise);
}
inline void setInteger(std::string_view name, int value) { Preferences::SetInt(name, value); }
inline int getInteger(std::string_view name, int otherwise) { return Preferences::GetInt(name, otherwise); }
inline void setFloat(std::string_view name, float value) { Preferences::SetFloat(name, value); }
inline float getFLoat(std::string_view name, float otherwise) {
    return Preferences::GetFloat(name, otherwise);
}

inline void setTime(std::string_view name, const DateTime& time) {
    Preferences::SetString(name, Dates::ToText(time));
}
// `otherwise` is a copy that doubles as the result: Parse writes the stored date into it, and text
// that is no date has to leave it as it was.
inline DateTime getTime(std::string_view name, DateTime otherwise) {
    Dates::Parse(Preferences::GetString(name), otherwise);
    return otherwise;
}

template <class T>
void setDictionary(std::string_view name, const std::map<std::string, T>& value) {
    Preferences::SetString(name, JsonText(value));
}
template <class T>
std::map<std::string, T> getDictionary(std::string_view name, std::map<std::string, T> otherwise) {
    const Json stored = ParseJson(Preferences::GetString(name));
    // Anything but an object gives the whole default. A stored empty table is an object, so it
    // comes back empty and not as the default.
    if (!stored.is_object()) return otherwise;
    std::map<std::string, T> value;
    // Each item has its own fallback, so one that can't be read becomes T{} and the others keep
    // their values.
    for (const auto& [key, item] : stored.items()) value[key] = JsonTo(item, T{});
    return value;
}

template <class T>
void setList(std::string_view name, const std::vector<T>& value) {
    Preferences::SetString(name, JsonText(value));
}
template <class T>
std::vector<T> getList(std::string_view name, const std::vector<T>& otherwise) {
    // Here the fallback is the whole list, not a value for a single item.
    return JsonTo(ParseJson(Preferences::GetString(name)), otherwise);
}

}  // namespace PlayerSaving
