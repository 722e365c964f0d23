#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"

// A level says something that can't be: a name that no element has, a number that is none. It ends the
// reading of the template, or the run of actions that met it.
struct ScriptFault : std::runtime_error {
    using runtime_error::runtime_error;
};

// Numbers and lists as templates write them. What doesn't parse throws a ScriptFault.
namespace ScriptText {

int Integer(std::string_view text);
float Number(std::string_view text);
Vec2 Pair(std::string_view text);                                                  // "x,y"
std::vector<int> Integers(std::string_view text);                                  // "1,2"; "" is a fault
std::vector<std::string> ListOrNone(std::string_view text, char separator = ',');  // "" has no entry

template <class T>
const T& Entry(const std::vector<T>& list, int index) {
    if (index < 0 || index >= std::ssize(list))
        throw ScriptFault("a list has no entry " + std::to_string(index));
    return list[static_cast<size_t>(index)];
}

}  // namespace ScriptText
