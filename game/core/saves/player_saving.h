/*
 * Reads and writes typed preferences through short-lived SaveObj values. A setter builds one
 * around the new value and calls Save; a getter builds one around the default and passes it to
 * ValueOf. Dates take the same way as text.
 */
#pragma once
#include "game/core/saves/save_obj.h"
#include "game/core/tools/dates.h"

// Preferences of richer kinds: dates, lists, tables. What is missing or unreadable is the default.
namespace PlayerSaving {

// The object arrives holding the default. getValue offers that to the read as its fallback, so
// afterwards `value` is either what was stored or still the default.
template <class Stored>
auto ValueOf(Stored stored) {
    stored.getValue();
    return stored.value;
}

inline void setString(std::string_view name, std::string_view value) {
    SaveObjString(name, std::string(value)).Save();
}
inline std::string getString(std::string_view name, std::string_view otherwise) {
    return ValueOf(SaveObjString(name, std::string(otherwise)));
}
inline void setInteger(std::string_view name, int value) { SaveObjInteger(name, value).Save(); }
inline int getInteger(std::string_view name, int otherwise) {
    return ValueOf(SaveObjInteger(name, otherwise));
}
inline void setFloat(std::string_view name, float value) { SaveObjFloat(name, value).Save(); }
inline float getFLoat(std::string_view name, float otherwise) {
    return ValueOf(SaveObjFloat(name, otherwise));
}

inline void setTime(std::string_view name, const DateTime& time) { setString(name, Dates::ToText(time)); }
// `otherwise` is the function's own copy. A missing key gives empty text, so the default survives
// only because Dates::Parse leaves its target alone when it can't read a date.
inline DateTime getTime(std::string_view name, DateTime otherwise) {
    Dates::Parse(getString(name, ""), otherwise);
    return otherwise;
}

template <class T>
void setDictionary(std::string_view name, const std::map<std::string, T>& value) {
    SaveObjDic<T>(name, value).Save();
}
template <class T>
std::map<std::string, T> getDictionary(std::string_view name, const std::map<std::string, T>& otherwise) {
    return ValueOf(SaveObjDic<T>(name, otherwise));
}

template <class T>
void setList(std::string_view name, const std::vector<T>& value) {
    SaveObjList<T>(name, value).Save();
}
template <class T>
std::vector<T> getList(std::string_view name, const std::vector<T>& otherwise) {
    return ValueOf(SaveObjList<T>(name, otherwise));
}

}  // namespace PlayerSaving
