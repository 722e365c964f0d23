#pragma once
#include <string>
#include <vector>

#include "game/core/board/level_descriptor.h"

// How far the player got in every level, by mode: best stars, 0 to 3, and what was found in an unfinished
// one. While the player is logged in the account's level index tells, else the device. Stars are stored as
// given; keeping the best is the caller's part. `isNeedSave` notes them for the account too.

enum class Game1GameState { Load, Play, Win, Defeat };

namespace Game1DataManager {  // find items

inline Game1GameState currentGameState = Game1GameState::Load;  // of the level that was loaded last

int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);
std::vector<std::string> getProgress(const std::string& name);  // empty when nothing is known
void SaveProgress(const std::string& name, const std::vector<std::string>& found);
void ClearProgress(const std::string& name);  // for a restart
// The preference that tells whether a level was ever finished with three stars.
inline std::string PerfectKey(const std::string& name) {
    return "Game1TemplatePerfectCompletedState_" + name;
}
void DeleteAllGame1Data();  // the device's notes of all unfinished levels

// ---- the best time of a level that a video opened, in seconds
inline constexpr int noTime = 10000;
int GetRewardMinTime(const std::string& name);
void SetRewardMinTime(const std::string& name, int minTime);
std::string IsShowRewardMinTime(const std::string& name);  // "01:15"; empty when there is none

// ---- the stars that collections 1 to 3 hold, and those that were earned in them
int GetCollectionTotalStarNum(int sourceFlag);
void UpdateCollectionTotalStarNum(int sourceFlag, int totalStarNum);  // it never falls
void FirstSaveCollectionTotalStarNum(const LevelList& jsidList);
int GetCollectionHasbeenGetTotalStarNum(int sourceFlag);
// For the collection of the level on the board.
void UpdateCollectionHasbeenGetTotalStarNum(int currentTemplateStarNum, int historyTemplateMaxStarNum);

}  // namespace Game1DataManager

namespace Game2DataManager {  // jigsaw
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum);
int GetTemplateStarNum(const std::string& name);                // the best as well
void SetTemplateStarNum(const std::string& name, int starNum);  // the best never falls
}  // namespace Game2DataManager

namespace Game3DataManager {  // spot the difference
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);
int GetTemplateStarNum(const std::string& name);                // the best as well
void SetTemplateStarNum(const std::string& name, int starNum);  // the best never falls
std::vector<std::string> getTemplateProgressData(const std::string& name);
void SaveTemplateProgressData(const std::string& name, const std::vector<std::string>& found);
void DeleteTemplateProgressData(const std::string& name);
}  // namespace Game3DataManager

namespace Game4DataManager {  // story levels; their stars are always the device's

inline constexpr const char* templateMaxStarNumKey = "Game4HighestStartNum_";
inline constexpr const char* templateProgessKey = "Game4Progress_";
inline std::string currentTemplateName;  // of the level being played, never its tutorial twin's
inline LevelList chapterLevels;          // of the story's, the friends' and the travel chapters

int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave);

// ---- what was collected, joined with commas; empty for a level that was never entered
inline constexpr const char* nothingCollected = "-1";
std::string GetGame4Progress(const std::string& name);
void setGame4Progress(const std::string& name, const std::string& progress);
void ClearProgress(const std::string& name);  // leaves the account's record of the level alone

// ---- the furthest level started in the first chapter and in the later ones, and the last one's place
int GetGameCurrentLevel();
void SetGameCurrentLevel(int index);
int GetGameStage2CurrentLevel();
void SetGameStage2CurrentLevel(int index);
int GetCurrentPlayLevel();
void SetCurrentPlayLevel(int index);

// ---- the newest level of the first chapter, and of the later ones
int GetGameNewIndex();
void SetGameNewIndex(int index);
int GetGameStage2NewIndex();
void SetGameStage2NewIndex(int index);

}  // namespace Game4DataManager

namespace Game6DataManager {  // question levels are find-items levels, always by the device
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum);
}  // namespace Game6DataManager

namespace NewYearGameDataManager {  // the festival list keeps stars of its own, on the device
int GetTemplateMaxStarNum(const std::string& name);
void SetTemplateMaxStarNum(const std::string& name, int starNum);
int GetCurrentPlayLevel();  // how far the list is open
void SetCurrentPlayLevel(int level);
int getNewyearAllStar();
void setAllStar(int star);
inline int getAllStar() { return 0; }  // the door gift's: no level has such stars to give yet
}  // namespace NewYearGameDataManager

namespace Game9DataManager {  // clue levels
int GetGame9TemplateMaxStarNum(const std::string& name);
void SaveGame9CompleteState(const std::string& name, int starNum, bool isNeedSave);
bool GetGame9IsComplete(const std::string& name);
}  // namespace Game9DataManager
