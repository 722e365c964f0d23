/*
 * Turns a row of ints into text with '|' between them, and back. Reading lays the stored fields
 * over the caller's defaults.
 */
#include "game/characters/roles/stored_numbers.h"

#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"

namespace StoredNumbers {

std::string ToText(const std::vector<int>& numbers) {
    std::vector<std::string> fields;
    for (const int number : numbers) fields.push_back(std::to_string(number));
    return Joined::Join(fields, '|');
}

std::vector<int> FromText(std::string_view text, std::vector<int> defaults) {
    const auto fields = Joined::Split(text, '|');
    // With defaults {1, 1, 1} the text "5|7" gives {5, 7, 1}.
    for (size_t i = 0; i < fields.size() && i < defaults.size(); i++)
        if (!fields[i].empty()) defaults[i] = CFunc::ObjToInt32(fields[i]);
    return defaults;
}

}  // namespace StoredNumbers
