#pragma once
#include "game/core/board/level_descriptor.h"

// From a card on the home screen into the level.
namespace LevelStart {

void StartGame(int gameIndex, const LevelPtr& level);
void StartChapterLevel(const LevelPtr& level);  // of the story, a friend or a destination

}  // namespace LevelStart
