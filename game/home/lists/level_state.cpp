#include "game/home/lists/level_state.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/texts/localize.h"
#include "game/home/lists/level_positions.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"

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
        case 8:
            return NewYearGameDataManager::GetTemplateMaxStarNum(name);
        case 9:
            return Game9DataManager::GetGame9IsComplete(name) ? 3 : 0;
        default:
            return 0;
    }
}

static bool HasStars(int gameIndex, const LevelList& levels, int index) {
    const LevelPtr level = LevelTable::At(levels, index);
    return level && GetItemMaxStarNum(gameIndex, level) > 0;
}

static bool FollowsStars(int gameIndex, const LevelPtr& level) {
    return level->sequence <= 1 ||
           HasStars(gameIndex, MyDataSourceMgr::ListOf(gameIndex), level->sequence - 2);
}

static bool CheckIfUnlock(int gameIndex, const LevelPtr& level) {
    return GetItemMaxStarNum(gameIndex, level) > 0 || FollowsStars(gameIndex, level);
}

static bool StoryIsOpen(const LevelPtr& level) {
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    if (level->level < 2) return true;
    if (level->stage < 1 || level->stage > std::ssize(stages)) return false;
    const int before = stages[static_cast<size_t>(level->stage - 1)] + level->level - 2;
    Log::Write(Format("last index: {}", before + 1));
    return HasStars(4, LevelLists::game4FreeList, before);
}

// The festival's list remembers how far it is open.
static bool FestivalIsOpen(const LevelPtr& level) {
    if (level->level < 2) return true;
    if (!HasStars(8, MyDataSourceMgr::gameNewYearFreeList, level->level - 2)) return false;
    if (NewYearGameDataManager::GetCurrentPlayLevel() < level->level)
        NewYearGameDataManager::SetCurrentPlayLevel(level->level);
    return true;
}

bool GetItemUnlockState(int gameIndex, const LevelPtr& level) {
    if (ScenePath::Instance->isFullUnlock) return true;
    if (LevelTable::HasName(LevelLists::game1HasUpdateList, level->name)) return true;
    switch (gameIndex) {
        case 1:
        case 2:
        case 3:
            return CheckIfUnlock(gameIndex, level);
        case 4:
            return StoryIsOpen(level);
        case 6:
            return level->sequence <= LevelPositions::Current(6);
        case 8:
            return FestivalIsOpen(level);
        case 9:
            return FollowsStars(gameIndex, level);
        default:
            return false;
    }
}

bool IsNewStoryLevel(const LevelPtr& level) {
    return Game4DataManager::GetGame4Progress(level->name).empty() && GetItemMaxStarNum(4, level) == 0;
}

// Nothing keeps count of the clue levels: there the stars tell.
int CurrentLevelIndex(int gameIndex) {
    if (gameIndex == 1) return ScenePath::Instance->currenPlayMaxLevel - 1;
    if (gameIndex != 9) return LevelPositions::Current(gameIndex) - 1;
    int current = 0;
    while (HasStars(gameIndex, LevelLists::game9List, current)) current++;
    return current;
}

std::string Caption(int gameIndex, const LevelPtr& level) {
    const int older = ScenePath::Instance->oldFreeCount;
    switch (gameIndex) {
        case 4:
            return Format("{:02}", level->level);
        case 8:
            return Format("{:02}", level->sequence);
        case 9:
            return level->ideaTitle;
        case 1:
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"),
                          level->sequence > older ? level->sequence - older : level->sequence);
        default:
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"), level->sequence);
    }
}

}  // namespace LevelState
