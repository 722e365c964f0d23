/*
 * Reads tables strictly: each step checks the kind of what it got and throws a runtime_error that
 * names the trouble, so a half-read table never reaches the caller. Rows takes the whole text, Int
 * and Text take one value of a row, and Number and Numbers take numbers written inside a text.
 * HasKeys alone answers instead of throwing.
 */
#include "game/core/tools/strict_table.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/format.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"

namespace StrictTable {

Json Rows(std::string_view text) {
    Json rows = ParseJson(text);
    if (!rows.is_array()) throw std::runtime_error("it is missing, or is no list");
    return rows;
}

bool HasKeys(const Json& row, std::initializer_list<const char*> keys) {
    return std::ranges::all_of(keys, [&](const char* key) { return row.contains(key); });
}

int Int(const Json& row, std::string_view key) {
    const Json& value = ValueIn(row, key);
    if (!value.is_number_integer()) throw std::runtime_error(Format("\"{}\" is no whole number", key));
    return IntOf(value);
}

std::string Text(const Json& row, std::string_view key) {
    const Json& value = ValueIn(row, key);
    if (!value.is_string()) throw std::runtime_error(Format("\"{}\" is no text", key));
    return TextOf(value);
}

int Number(std::string_view text) {
    const int number = CFunc::ObjToInt32(text);
    // A result of 0 counts only when the text holds a '0' and otherwise just zeros and spaces: "0"
    // and " 00 " pass, while a text of letters that converts to 0 throws.
    const bool isZero = text.find('0') != text.npos && text.find_first_not_of("0 ") == text.npos;
    if (number == 0 && !isZero) throw std::runtime_error(Format("\"{}\" is no whole number", text));
    return number;
}

std::vector<int> Numbers(std::string_view text, char separator) {
    std::vector<int> numbers;
    // One bad piece throws out of the loop, so no shortened list is returned.
    for (const std::string& piece : Joined::Entries(text, separator)) numbers.push_back(Number(piece));
    return numbers;
}

}  // namespace StrictTable
