/*
 * Answers what a card asks about its level: stars, whether it is open, its caption, and which
 * level comes next. Most answers rest on the best stars, read through GetItemMaxStarNum.
 * GetItemUnlockState first tries the openings that hold for every mode and then the rule of the
 * page. Asking isn't free of effects: for the festival it can move the stored progress forward.
 */
#include "game/home/lists/level_state.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/texts/localize.h"
#include "game/home/lists/level_positions.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/story/catalogue/game4_story.h"

namespace LevelState {

int GetItemMaxStarNum(int gameIndex, const LevelPtr& level) {
    const LevelMode* mode = LevelModes::OfPage(gameIndex);
    // A page without a mode counts as having no stars.
    return mode ? mode->BestStars(level->name) : 0;
}

// A place without a level has no stars either. That is what ends the loop in CurrentLevelIndex
// when every level has some.
static bool HasStars(int gameIndex, const LevelList& levels, int index) {
    const LevelPtr level = LevelTable::At(levels, index);
    return level && GetItemMaxStarNum(gameIndex, level) > 0;
}

static bool CheckIfUnlock(int gameIndex, const LevelPtr& level) {
    return GetItemMaxStarNum(gameIndex, level) > 0 || level->sequence <= 1 ||
           HasStars(gameIndex, MyDataSourceMgr::ListOf(gameIndex), level->sequence - 2);
}

static bool StoryIsOpen(const JigSawItemData& level) {
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    // Only for the log; the answer comes from Game4Story. Level 3 of stage 2, with stages[1] at
    // 12, logs 14. The bounds guard the look into the titles.
    if (level.level >= 2 && level.stage >= 1 && level.stage <= std::ssize(stages))
        Log::Write(Format("last index: {}", stages[static_cast<size_t>(level.stage - 1)] + level.level - 1));
    return Game4Story::GetItemUnlockState(level);
}

// The festival's list remembers how far it is open.
static bool FestivalIsOpen(const LevelPtr& level) {
    if (level->level < 2) return true;
    // Index level - 2 is the level before this one, as in CheckIfUnlock.
    if (!HasStars(HomePage::newYear, MyDataSourceMgr::gameNewYearFreeList, level->level - 2)) return false;
    // Moves forward only: stored 4 becomes 5 when level 5 proves open, while a look at level 3
    // changes nothing.
    if (NewYearGameDataManager::GetCurrentPlayLevel() < level->level)
        NewYearGameDataManager::SetCurrentPlayLevel(level->level);
    return true;
}

bool GetItemUnlockState(int gameIndex, const LevelPtr& level) {
    if (ScenePath::Instance->isFullUnlock) return true;
    // Goes by name and before the switch, so a level on this list is open on whatever page it is
    // shown.
    if (LevelTable::HasName(LevelLists::game1HasUpdateList, level->name)) return true;
    switch (gameIndex) {
        case HomePage::findItems:
        case HomePage::jigsaw:
        case HomePage::difference:
        case HomePage::clues:
            return CheckIfUnlock(gameIndex, level);
        case HomePage::story:
            return StoryIsOpen(*level);
        case HomePage::nationalDay:
            // Goes by position instead of stars. LevelPositions has to be loaded first; until then
            // its number is 1 and only the first level is open.
            return level->sequence <= LevelPositions::Current(ListNumber::nationalDay);
        case HomePage::newYear:
            return FestivalIsOpen(level);
        default:
            return false;
    }
}

// Either a saved progress or a star is enough to make it no longer new.
bool IsNewStoryLevel(const LevelPtr& level) {
    return Game4DataManager::GetGame4Progress(level->name).empty() &&
           GetItemMaxStarNum(HomePage::story, level) == 0;
}

// The stars tell, since only they come to a new phone.
int CurrentLevelIndex(int gameIndex) {
    // The board counts from 1, the lists from 0.
    if (gameIndex == HomePage::findItems) return ScenePath::Instance->currenPlayMaxLevel - 1;
    const LevelList& levels = MyDataSourceMgr::ListOf(gameIndex);
    // Stops at the first level without stars, whatever comes after it: with stars in levels 1 to 3
    // and 5 it gives index 3, the fourth level. If all have stars, it gives the size of the list,
    // one past the last.
    int current = 0;
    while (HasStars(gameIndex, levels, current)) current++;
    return current;
}

std::string Caption(int gameIndex, const LevelPtr& level) {
    const int older = ScenePath::Instance->oldFreeCount;
    switch (gameIndex) {
        case HomePage::story:
            return Format("{:02}", level->level);
        case HomePage::newYear:
            return Format("{:02}", level->sequence);
        case HomePage::clues:
            return level->ideaTitle;
        case HomePage::findItems:
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"),
                          level->sequence > older ? level->sequence - older : level->sequence);
        default:
            return Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"), level->sequence);
    }
}

}  // namespace LevelState
