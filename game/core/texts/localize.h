#pragma once
#include <string>

#include "engine/core/task.h"

// All texts of the game by key, in the player's language. The table is a text: a row for each key, its cells
// parted by tabs, the first row naming the languages.
namespace GPLocalizeMgr {

std::string SystemLanguage();  // the phone's: "ChineseSimplified", "English", ...

// Loads the texts in the phone's language at once, and again when the server has sent a newer table.
Task<> InitMultilanguage();
// The table that ships with the app, and over it the newest one the server ever gave.
void LoadLocalizedText(const std::string& langString);
bool GetIsReady();

std::string GetLocalizedValue(const std::string& key);           // empty when there is none
std::string GetLocalizedValue_FinishUI(const std::string& key);  // then the key itself

}  // namespace GPLocalizeMgr
