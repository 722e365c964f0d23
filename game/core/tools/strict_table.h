#pragma once
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/tools/json.h"

// For tables that are taken whole or not at all. A value of the wrong kind throws: TableLoads logs it, and
// the game keeps what it had.
namespace StrictTable {

Json Rows(std::string_view text);  // a list
bool HasKeys(const Json& row, std::initializer_list<const char*> keys);

int Int(const Json& row, std::string_view key);
std::string Text(const Json& row, std::string_view key);

int Number(std::string_view text);
std::vector<int> Numbers(std::string_view text, char separator = '|');  // none of an empty text

}  // namespace StrictTable
