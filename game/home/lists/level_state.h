#pragma once
#include <string>

#include "game/core/board/level_descriptor.h"

// What a level's card has to know, whatever its mode. Modes count as in HomePage.
namespace LevelState {

int GetItemMaxStarNum(int gameIndex, const LevelPtr& level);
// The first level is open, and each one after a level with stars. A level with stars of its own stays open,
// and so does one that a video has opened.
bool GetItemUnlockState(int gameIndex, const LevelPtr& level);
bool IsNewStoryLevel(const LevelPtr& level);  // never entered
// Where in the mode's list the level stands that the player should play next.
int CurrentLevelIndex(int gameIndex);
// "关卡 12": levels that arrived later count from 1 again.
std::string Caption(int gameIndex, const LevelPtr& level);

}  // namespace LevelState
