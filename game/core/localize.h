#pragma once
#include <string>

#include "engine/core/task.h"

// All texts of the game by key, in the player's language. The table is a text: a row for each key, its cells
// parted by tabs, the first row naming the languages.
namespace GPLocalizeMgr {

// Reads the table that ships with the app, and over it the newest one the server ever gave. A newer one is
// fetched meanwhile and replaces both.
Task<> InitMultilanguage();
bool GetIsReady();

std::string GetLocalizedValue(const std::string& key);           // empty when there is none
std::string GetLocalizedValue_FinishUI(const std::string& key);  // then the key itself

}  // namespace GPLocalizeMgr
