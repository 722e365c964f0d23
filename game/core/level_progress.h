#pragma once
#include <string>
#include <vector>

// How far the player got in every level, by mode: best stars, 0 to 3, and what was found in an unfinished
// one. While the player is logged in the account's level index tells, else the device. Stars are stored as
// given; keeping the best is the caller's part. `isNeedSave` notes them for the account too.

namespace Game1DataManager {  // find items
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);
std::vector<std::string> getProgress(const std::string& name);
void SaveProgress(const std::string& name, const std::vector<std::string>& found);
void ClearProgress(const std::string& name);  // for a restart
}  // namespace Game1DataManager

namespace Game2DataManager {  // jigsaw
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum);
}  // namespace Game2DataManager

namespace Game3DataManager {  // spot the difference
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);
std::vector<std::string> getTemplateProgressData(const std::string& name);
void SaveTemplateProgressData(const std::string& name, const std::vector<std::string>& found);
void ClearTemplateProgressData(const std::string& name);
}  // namespace Game3DataManager

namespace Game4DataManager {  // story levels; their stars are always the device's
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);
}  // namespace Game4DataManager

namespace Game6DataManager {  // question levels are find-items levels, always by the device
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum);
}  // namespace Game6DataManager

namespace Game9DataManager {  // clue levels
int GetGame9TemplateMaxStarNum(const std::string& name);
void SaveGame9CompleteState(const std::string& name, int starNum, bool isNeedSave);
bool GetGame9IsComplete(const std::string& name);
}  // namespace Game9DataManager
