/*
 * Ties a value to its key and to the pair of functions that write and read it. Save passes the
 * value to the writer, getValue replaces it with what the reader returns, and the JSON functions
 * let maps and lists use the same template as plain text and numbers.
 */
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/preferences.h"
#include "game/core/tools/json.h"

// A value with its key among the preferences.
struct saveObj {
    std::string name;

    explicit saveObj(std::string_view name) : name(name) {}
    virtual ~saveObj() = default;
    virtual void Save() const {}
    virtual void getValue() {}  // where nothing readable is stored, the value stays
};

// `write` and `read` are part of the type, and `auto` can't choose among overloads, so each must
// name a single function.
template <class T, auto write, auto read>
struct SaveObjOf : saveObj {
    T value;

    SaveObjOf(std::string_view name, T value) : saveObj(name), value(std::move(value)) {}
    void Save() const override { write(name, value); }
    // The present value goes along as the fallback, which is how a default survives.
    void getValue() override { value = read(name, value); }
};

using SaveObjString = SaveObjOf<std::string, Preferences::SetString, Preferences::GetString>;
using SaveObjInteger = SaveObjOf<int, Preferences::SetInt, Preferences::GetInt>;
using SaveObjFloat = SaveObjOf<float, Preferences::SetFloat, Preferences::GetFloat>;

// Tables and lists are stored as JSON.
template <class T>
void SetJsonPreference(std::string_view name, const T& value) {
    Preferences::SetString(name, JsonText(value));
}
// Anything but an object gives `otherwise` whole; an empty object gives an empty table. Each item
// falls back to T{}, not to its entry in `otherwise`.
template <class T>
std::map<std::string, T> JsonTo(const Json& value, const std::map<std::string, T>& otherwise) {
    if (!value.is_object()) return otherwise;
    std::map<std::string, T> table;
    for (const auto& [key, item] : value.items()) table[key] = JsonTo(item, T{});
    return table;
}
template <class T>
T GetJsonPreference(std::string_view name, const T& otherwise) {
    return JsonTo(ParseJson(Preferences::GetString(name)), otherwise);
}
template <class T>
using SaveObjJson = SaveObjOf<T, SetJsonPreference<T>, GetJsonPreference<T>>;
template <class T>
using SaveObjDic = SaveObjJson<std::map<std::string, T>>;
template <class T>
using SaveObjList = SaveObjJson<std::vector<T>>;
