#pragma once
#include <string_view>

// Which preferences are the phone's, whoever plays on it. All others are the player's, also those of features
// that are still to come: they go when another account's progress arrives.
namespace PhoneKeys {

bool Has(std::string_view key);
void Add(std::string_view key);  // for this run: a remote switch, which every start stores anew
void DeleteAllOthers();

}  // namespace PhoneKeys
