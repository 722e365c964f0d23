/*
 * Works out a level's stars, whether it is open, and its caption. GetItemMaxStarNum sends the
 * question to each mode's own store, and the unlock rules of all modes but 6 build on its answer,
 * as does the current place in a list. Nothing is kept here, so the answers follow the saved
 * progress, the lists and the board.
 */
#include "game/home/level_state.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/core/level_progress.h"
#include "game/core/localize.h"
#include "game/core/scene_path.h"
#include "game/home/level_positions.h"
#include "game/level/level_table.h"
#include "game/level/my_data_source_mgr.h"

namespace LevelState {

int GetItemMaxStarNum(int gameIndex, const LevelPtr& level) {
    const std::string& name = level->name;
    switch (gameIndex) {
        case 1:
            return Game1DataManager::GetTemplateMaxStarNum(name);
        case 2:
            return Game2DataManager::GetTemplateMaxStarNum(name);
        case 3:
            return Game3DataManager::GetTemplateMaxStarNum(name);
        case 4:
            return Game4DataManager::GetTemplateMaxStarNum(name);
        case 6:
            return Game6DataManager::GetTemplateMaxStarNum(name);
        case 9:
            // Clue levels are either done or not; 3 lets a done one pass the same star tests as
            // other levels.
            return Game9DataManager::GetGame9IsComplete(name) ? 3 : 0;
        default:
            return 0;
    }
}

static bool FollowsStars(int gameIndex, const LevelPtr& level) {
    // The sequence counts from 1 and the index from 0: level 5 sits at index 4, the one before it
    // at 5 - 2 = 3. A level with stars of its own stays open whatever the one before says.
    if (level->sequence <= 1 || GetItemMaxStarNum(gameIndex, level) > 0) return true;
    const LevelPtr before = MyDataSourceMgr::GetItemDataByIndex(gameIndex, level->sequence - 2);
    return before && GetItemMaxStarNum(gameIndex, before) > 0;
}

static bool StoryIsOpen(const LevelPtr& level) {
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    if (level->level < 2) return true;
    if (level->stage < 1 || level->stage > std::ssize(stages)) return false;
    // The stages table holds where each stage begins, and level counts from 1 within its stage. If
    // stage 2 begins at 9, its level 3 asks for index 9 + 3 - 2 = 10, the stage's second level.
    const LevelPtr before = MyDataSourceMgr::GetItemDataByIndex(
        4, stages[static_cast<size_t>(level->stage - 1)] + level->level - 2);
    return before && GetItemMaxStarNum(4, before) > 0;
}

bool GetItemUnlockState(int gameIndex, const LevelPtr& level) {
    if (ScenePath::Instance->isFullUnlock) return true;
    if (LevelTable::HasName(LevelLists::game1HasUpdateList, level->name)) return true;
    switch (gameIndex) {
        case 1:
        case 2:
        case 3:
        case 9:
            return FollowsStars(gameIndex, level);
        case 4:
            return StoryIsOpen(level);
        case 6:
            // Needs LoadLocalLevel to have run, as the position is 1 before that.
            return level->sequence <= LevelPositions::Current(6);
        default:
            return false;
    }
}

int CurrentLevelIndex(int gameIndex) {
    const LevelList& levels = MyDataSourceMgr::ListOf(gameIndex);
    int current = 0;
    // Finds the last level with stars and ignores gaps: with 10 levels and stars at 0, 1 and 5 the
    // answer is 6, while stars at 9 give 9, the last index. An empty list gives 0.
    for (int i = 0; i < std::ssize(levels); i++)
        if (GetItemMaxStarNum(gameIndex, levels[static_cast<size_t>(i)]) > 0)
            current = std::min(i + 1, static_cast<int>(levels.size()) - 1);
    return current;
}

std::string Caption(int gameIndex, const LevelPtr& level) {
    const int older = ScenePath::Instance->oldFreeCount;
    switch (gameIndex) {
        case 4:
            return Format("{:02}", level->level);
        case 9:
            return level->ideaTitle;
        case 1:
            // With 100 older levels, sequence 103 reads as 3, while 100 stays 100.
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"),
                          level->sequence > older ? level->sequence - older : level->sequence);
        default:
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"), level->sequence);
    }
}

}  // namespace LevelState
