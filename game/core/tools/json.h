#pragma once
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <vector>

// Tables, records and replies as JSON. Objects keep their order and 64-bit numbers stay exact. Reading never
// fails: what is missing or of another kind reads as nothing.
using Json = nlohmann::ordered_json;

Json ParseJson(std::string_view text);   // null when the text is no JSON
std::string JsonText(const Json& json);  // compact; broken letters are replaced

const Json& ValueIn(const Json& object, std::string_view name);  // null when there is none
const Json& ListIn(const Json& object, std::string_view name);   // an empty list when there is none
// A number also when it was written as text, and the other way round.
int IntOf(const Json& value, int otherwise = 0);
int64_t LongOf(const Json& value, int64_t otherwise = 0);
double NumberOf(const Json& value, double otherwise = 0);
std::string TextOf(const Json& value, std::string_view otherwise = "");
bool FlagOf(const Json& value, bool otherwise = false);

// The value as the kind that `otherwise` is of.
inline int JsonTo(const Json& value, int otherwise) { return IntOf(value, otherwise); }
inline int64_t JsonTo(const Json& value, int64_t otherwise) { return LongOf(value, otherwise); }
inline float JsonTo(const Json& value, float otherwise) {
    return static_cast<float>(NumberOf(value, otherwise));
}
inline bool JsonTo(const Json& value, bool otherwise) { return FlagOf(value, otherwise); }
inline std::string JsonTo(const Json& value, const std::string& otherwise) {
    return TextOf(value, otherwise);
}
inline const Json& JsonTo(const Json& value, const Json&) { return value; }
template <class T>
std::vector<T> JsonTo(const Json& value, const std::vector<T>& otherwise) {
    if (!value.is_array()) return otherwise;
    std::vector<T> list;
    for (const Json& item : value) list.push_back(JsonTo(item, T{}));
    return list;
}

inline int IntIn(const Json& object, std::string_view name, int otherwise = 0) {
    return IntOf(ValueIn(object, name), otherwise);
}
inline int64_t LongIn(const Json& object, std::string_view name, int64_t otherwise = 0) {
    return LongOf(ValueIn(object, name), otherwise);
}
inline double NumberIn(const Json& object, std::string_view name, double otherwise = 0) {
    return NumberOf(ValueIn(object, name), otherwise);
}
inline std::string TextIn(const Json& object, std::string_view name, std::string_view otherwise = "") {
    return TextOf(ValueIn(object, name), otherwise);
}
inline bool FlagIn(const Json& object, std::string_view name, bool otherwise = false) {
    return FlagOf(ValueIn(object, name), otherwise);
}
