/*
 * Recounts the player's progress from the stars stored per level and puts the results on the
 * Board. getAllStars is the full pass; TakeAccountTotals is the one for an applied account record,
 * which also loads tables and opens the rooms that the stars now reach. Both settle allStarCount
 * through RestoreStarTotal, as the larger of the saved total and SumOfBests. That sum sees only
 * what the level lists hold at the time of the call.
 */
#include "game/level/catalogue/catalogue_totals.h"

#include <algorithm>
#include <set>
#include <string>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/operation_log.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/mirrored.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/new_item_window.h"
#include "game/core/seams/table_load.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace MyDataSourceMgr {

// The level after the last one with stars is the one to play next. Levels handed out later don't count.
static void CountFindItems() {
    Board().allGame1Level = 0;
    Board().currenPlayMaxLevel = 1;
    // Two variables share this name: the Board's is a level number counted from 1, while this one
    // is an index into the list, or -1 when no level has stars.
    currenPlayMaxLevel = -1;
    for (int at = 0; at < Board().oldFreeCount; at++) {
        const LevelPtr level = LevelTable::At(LevelLists::game1FreeList, at);
        // The list may be shorter than oldFreeCount, so counting ends at the first missing level.
        if (!level) break;
        Board().allGame1Level++;
        if (Game1DataManager::GetTemplateMaxStarNum(level->name) < 1) continue;
        currenPlayMaxLevel = at;
        // An index of 4 is level number 5, so 4 + 2 gives 6, the one after it. Later starred
        // levels overwrite this, which means that gaps without stars don't hold the player back.
        Board().currenPlayMaxLevel = at + 2;
    }
}

static void CountStoryStages() {
    std::vector<int>& finished = Board().storyStageFinishCount;
    finished.clear();
    const LevelList& levels = LevelLists::game4FreeList;
    for (size_t i = 0; i < levels.size(); i++) {
        // A new count begins where the stage differs from the level before, so the levels of a
        // stage must lie together in the list. Stages 1, 1, 2 with stars on the first and third
        // level give the counts 1 and 1.
        if (i == 0 || levels[i]->stage != levels[i - 1]->stage) finished.push_back(0);
        finished.back() += Game4DataManager::GetTemplateMaxStarNum(levels[i]->name) > 0;
        // At the last level of a stage its count is complete and can be reported.
        if (i + 1 == levels.size() || levels[i + 1]->stage != levels[i]->stage)
            TGAEvent::TrackUserUpdateProperty(Format("chapter{}_complete_level", levels[i]->stage),
                                              finished.back());
    }
}

static void CountFinished() {
    using namespace GameDataManager;
    Board().game1FinishCount = getGame1FinishCount();
    Board().game2FinishCount = getGame2FinishCount();
    Board().game3FinishCount = getGame3FinishCount();
    Board().game4FinishCount = getGame4FinishCount();
    Board().game9FinishCount = getGame9FinishCount();
    setGame1FinishCount();
    setGame2FinishCount();
    setGame3FinishCount();
    setGame4FinishCount();
    setGame9FinishCount();
    Board().acquireLevelCount = addedLevel();
    Log::Write(Format("acquire level: {}", Board().acquireLevelCount));
    setAddedLevel();
}

// Players from before the rooms: what their stars open must be theirs at the first visit.
static void CheckNewItemsOnce() {
    // The key is written only after the unlock, so if there is no window yet, the check waits for
    // a later pass. Once written, it ends the check for good.
    if (Preferences::Has(PrefsKey::checkDecorateInfo) || !NewItemWindow::Instance) return;
    NewItemWindow::Instance->UnlockItem(UnlockWay::stars, false);
    Preferences::SetInt(PrefsKey::checkDecorateInfo, 1);
    Preferences::Save();
}

void RestoreRewardLevels() {
    Board().SpecialLevelInfo = GameDataManager::getRewardLevel();
    Log::Write(Board().SpecialLevelInfo);
    GameDataManager::setRewardLevel(Board().SpecialLevelInfo, false);
}

int SumOfBests() {
    std::set<std::string> counted;
    int stars = 0;
    // A level name may stand in several lists, and insert succeeds only the first time. Its stars
    // therefore count once, by the rule of the first list that holds it.
    const auto add = [&](const LevelList& levels, int (*best)(const std::string&)) {
        for (const LevelPtr& level : levels)
            if (counted.insert(level->name).second) stars += best(level->name);
    };
    for (const int list :
         {ListNumber::findItems, ListNumber::jigsaw, ListNumber::difference, ListNumber::clues})
        add(LevelModes::OfList(list)->levels, LevelModes::OfList(list)->BestStars);
    for (const LevelList* levels : {&LevelLists::game1CurrentRewardList, &game1QuestionList})
        add(*levels, Game1DataManager::GetTemplateMaxStarNum);
    // Copied, because the timed levels are erased from it below and chapterLevels itself has to
    // keep them.
    LevelList chapters = Game4DataManager::chapterLevels;
    // The stars of a race against the clock count in its chapter only.
    std::erase_if(chapters, [](const LevelPtr& level) { return level->gameType == StoryKind::timed; });
    add(chapters, Game4DataManager::GetTemplateMaxStarNum);
    return stars;
}

// Two phones that won different levels bring all of these together, but only the larger of their totals.
static void RestoreStarTotal(const char* step) {
    // A saved total of 40 stays at 40 against a sum of 37 and rises to 45 against a sum of 45, so
    // the saved total is never lowered here.
    Board().allStarCount = std::max(GameDataManager::getAllStarCount(), SumOfBests());
    CommonData::Logtest(Format("{}==>ScenePath.Instance.allStarCount==>{}", step, Board().allStarCount));
    Mirrored::stars.Set(Board().allStarCount);
}

void getAllStars() {
    CountFindItems();
    CountStoryStages();
    RestoreStarTotal("getAllStars");
    CountFinished();
    RestoreRewardLevels();
    CheckNewItemsOnce();
}

static void OpenReachedRooms() {
    constexpr int locked = 0, open = 3;
    // A room that needs 30 stars opens at exactly 30. Only the locked state is replaced, so a room
    // that has moved on to another state keeps it.
    for (const auto& [room, stars] : roomUnLockFactor)
        if (const std::string key = Game5PrefsKey::RoomLockState + room;
            Board().allStarCount >= stars && Preferences::GetInt(key) == locked)
            GameDataManager::SetIntToPrefs(key, open);
}

// The account's stars were stored on the device when its record was applied.
void TakeAccountTotals() {
    // Comes before OpenReachedRooms, which compares allStarCount with what each room needs.
    RestoreStarTotal("ReloadJsonForLogin");
    CountFindItems();
    TableLoads::LoadAfterLogin();
    OpenReachedRooms();
    CountFinished();
}

}  // namespace MyDataSourceMgr
