/*
 * Fills the level lists from the tables and keeps them in step with what the player has been
 * given. StartUp reads everything once a run through LoadJson; a replaced account goes through
 * ReloadJsonForLogin, which takes the handed-out levels back and hands out those of the new
 * progress without calling LoadJson again. The find-items list holds its fixed free levels first,
 * counted in oldFreeCount, and the appended ones behind them, so the count has to be taken before
 * anything is appended. A level is one shared object that moves between the lists.
 */
#include "game/level/catalogue/my_data_source_mgr.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/table_load.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/level/catalogue/catalogue_totals.h"
#include "game/level/catalogue/game_state_hub.h"
#include "game/level/catalogue/home_ui_state.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_table.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/account/login_controller.h"
#include "game/startup/config/main_url.h"

namespace MyDataSourceMgr {

using LevelTable::Renumber;

// ---- the highest level reached, as older versions of the game counted it

static void RaiseHighestLevel(const std::string& mode, int reached) {
    const std::string key = mode + "HighestLevel";
    // The stored value only rises: with 5 stored, a reached 3 leaves 5 and a 7 makes it 7.
    Preferences::SetInt(key, std::max(Preferences::GetInt(key, 1), reached));
}
static int CurrentLevel(const std::string& mode) {
    return Preferences::GetInt(mode + "CurrentLocalLevel", 1);
}

// `mode` begins its keys; a player may stand one past the last level.
static void CalcLevelIndex(const std::string& mode, const LevelList& levels) {
    RaiseHighestLevel(mode, std::min(CurrentLevel(mode), static_cast<int>(levels.size()) + 1));
}

static void CalcLevelIndexes() {
    const std::string collection = Format("Game_{}", Board().currentCollectionFlag);
    const int game1 = CurrentLevel(collection);
    RaiseHighestLevel(collection, game1 < Board().oldFreeCount ? game1 : 1);
    RaiseHighestLevel("Game6", 1);
    CalcLevelIndex("Game2", LevelLists::game2FreeList);
    CalcLevelIndex("Game3", LevelLists::game3FreeList);
    Preferences::Save();
}

// ---- levels opened by a video: the old ones stay for who has them, everybody else sees the new ones

static void SetRewardList() {
    LevelLists::game1CurrentRewardList.clear();
    const LevelList &old = game1RewardList, &fresh = game1NewRewardList;
    // Slot by slot, up to the longer list. With 3 old and 5 new levels, slots 0 to 2 show the old
    // one only if it is unlocked, and slots 3 and 4 are new. With 5 old and 3 new, slots 3 and 4
    // are old even while locked.
    for (size_t i = 0; i < std::max(old.size(), fresh.size()); i++) {
        const bool keepsOld = i >= fresh.size() || (i < old.size() && GameDataManager::GetTemplateUnlockState(
                                                                          old[i]->name, false));
        LevelLists::game1CurrentRewardList.push_back(keepsOld ? old[i] : fresh[i]);
    }
}

// ---- levels handed out day by day

static void RestoreDailyLevels() {
    Board().DailyUpdateLevel = GameDataManager::getDailyLevel();
    Log::Write(" DailyUpdateLevel :" + Board().DailyUpdateLevel);
    GameDataManager::setDailyLevel(Board().DailyUpdateLevel, false);
}

// The level takes the place of a stored copy: the lists know their own by identity.
static void Append(const LevelPtr& level) {
    const auto namesake = [&](const LevelPtr& other) { return other->name == level->name; };
    // Done before the return below, so that a level which the free list has already is not handed
    // out a second time.
    std::erase_if(*game1TopUpdateList, namesake);
    if (LevelTable::HasName(LevelLists::game1FreeList, level->name)) return;
    std::erase_if(LevelLists::game1HasUpdateList, namesake);
    LevelLists::game1HasUpdateList.push_back(level);
    LevelLists::game1FreeList.push_back(level);
}

// The same object that was handed out: it may be on the board when a login reads the lists anew.
static LevelPtr AsHandedOut(const LevelPtr& level) {
    const auto own = std::ranges::find(*game1TopUpdateList, level->name, &JigSawItemData::name);
    return own != game1TopUpdateList->end() ? *own : level;
}

static void SetUpadateList() {
    const auto names = Joined::Entries(GameDataManager::getDailyLevel(), '|');
    // The braces copy both lists, so Append may erase from the real ones while the loop runs.
    // Levels are appended in the order of the tables, not of the stored names. One that is in both
    // lists is appended at the first meeting; at the second, Append finds its name in the free
    // list and returns.
    for (const LevelList& from : {*game1UpdateList, *game1TopUpdateList})
        for (const LevelPtr& level : from)
            if (std::ranges::count(names, level->name) > 0) Append(AsHandedOut(level));
    Renumber(LevelLists::game1FreeList);
}

// What was appended goes back to the levels still to be handed out. What a video has opened stays open.
static void TakeBackUpdateLevels() {
    LevelList& free = LevelLists::game1FreeList;
    // The first oldFreeCount levels are the fixed ones: with 60 of them and 63 in the list, the
    // last 3 go back. The min keeps the iterator inside a list that is shorter than the count.
    const auto firstAppended =
        free.begin() + std::min<std::ptrdiff_t>(Board().oldFreeCount, std::ssize(free));
    const LevelList back(firstAppended, free.end());
    free.erase(firstAppended, free.end());
    std::erase_if(LevelLists::game1HasUpdateList,
                  [&](const LevelPtr& level) { return LevelTable::Holds(back, level); });
    // The same objects go back, so that AsHandedOut can find them by name when SetUpadateList
    // appends them again. Where both update lists are one, this refills both.
    game1TopUpdateList->insert(game1TopUpdateList->begin(), back.begin(), back.end());
}

void HandOut(LevelPtr level) {
    Append(level);
    Renumber(LevelLists::game1FreeList);
    LevelLists::SaveHasUpdateList(LevelLists::game1HasUpdateList);
}

// Adds to the opened levels only; unlike HandOut it does not make the find-items list grow. A
// known name is not saved again.
void UnLockMoBan(const LevelPtr& data) {
    if (LevelTable::HasName(LevelLists::game1HasUpdateList, data->name)) return;
    LevelLists::game1HasUpdateList.push_back(data);
    LevelLists::SaveHasUpdateList(LevelLists::game1HasUpdateList);
}

// The erase compares pointers, so `data` must be the list's own object, not a copy with the same
// name. It comes by value because a reference into that list would not survive the erase.
void AddHasUpdateList(LevelPtr data) {
    std::erase(*game1UpdateList, data);
    UnLockMoBan(data);
}

// ---- reading the tables

static void LoadFindItems(const Json& section) {
    LevelLists::game1FreeList = LevelTable::ReadLevels(section, "Local");
    Board().oldFreeCount = static_cast<int>(LevelLists::game1FreeList.size());
    Game1DataManager::FirstSaveCollectionTotalStarNum(LevelLists::game1FreeList);

    // Without adverts nothing is handed out: everything that wants a video is out of reach.
    const bool handOut = Board().allAdsEnableState;
    game1UpdateList =
        std::make_shared<LevelList>(handOut ? LevelTable::ReadLevels(section, "New") : LevelList{});
    // Without a Top section both pointers share one list, and a level removed through one is gone
    // from the other. Without adverts that one list is empty.
    game1TopUpdateList = handOut && section.contains("Top")
                             ? std::make_shared<LevelList>(LevelTable::ReadLevels(section, "Top"))
                             : game1UpdateList;
    game1RewardList = LevelTable::ReadLevels(section, "Reward");
    game1NewRewardList =
        section.contains("New_Reward") ? LevelTable::ReadLevels(section, "New_Reward") : game1RewardList;
    game1QuestionList = section.contains("New_Reward_1") ? LevelTable::ReadLevels(section, "New_Reward_1")
                                                         : game1NewRewardList;
    SetRewardList();
}

// Who came through an advert finds the level that it showed at the top.
static void LoadGame9JsonData() {
    LevelList& levels = LevelLists::game9List;
    levels = LevelTable::ReadClueLevels(GlobalData::GetDictValue(MainURL().IDEALEVEL_URL));
    if (const std::string name = HomeUI::GetCreativeLevelName(); !name.empty()) {
        // The level found moves to the front and the others keep their order: with c wanted, a b c
        // d becomes c a b d. An unknown name changes nothing.
        const auto found = std::ranges::find(levels, name, [](const LevelPtr& level) { return level->name; });
        if (found == levels.end())
            Log::Error("关卡列表中没有找到广告对应的关卡 " + name +
                       " ，检查配表 ad_level_match.json 和 idea-level.json");
        else
            std::rotate(levels.begin(), found, found + 1);
    }
    Renumber(levels);
}

static void loadGameNewYear(const Json& section) {
    gameNewYearFreeList = LevelTable::ReadFestivalLevels(section, "Local");
    int place = 0;
    for (const LevelPtr& level : gameNewYearFreeList)
        level->LevelTitle =
            GPLocalizeMgr::GetLocalizedValue(Format("ID_SpringFestival_mission_wuyi_title{}", ++place));
}

void LoadJson() {
    const Json table = ParseJson(GlobalData::GetDictValue(MainURL().TEMPLATE_URL));
    for (const char* section : {"G1", "G2", "G3"})
        if (!ValueIn(table, section).is_object())
            Log::Error(Format("the level table has no section {}", section));

    LoadFindItems(ValueIn(table, "G1"));
    RestoreDailyLevels();
    LevelLists::game1HasUpdateList.clear();
    SetUpadateList();
    LevelLists::game2FreeList = LevelTable::ReadLevels(ValueIn(table, "G2"), "Local");
    LevelLists::game3FreeList = LevelTable::ReadLevels(ValueIn(table, "G3"), "Local");
    Renumber(LevelLists::game2FreeList);
    Renumber(LevelLists::game3FreeList);
    CalcLevelIndexes();
    LoadGame9JsonData();

    TableLoads::LoadAll();  // story, rooms, garden, roles, missions, ...

    LevelLists::SetGame1HaseUpdatListData();
    loadGameNewYear(ValueIn(table, "G8"));
    getAllStars();
    FinishUnlockManager::SequenceUnlockList();
    if (LoginController::Instance) LoginController::Instance->isNeedWait = false;  // it may save now
}

static Routine LoadLateTables() {
    co_await NextFrame();
    TableLoads::LoadLateOnes();
}

void StartUp() {
    AdjustLog::UserRemainReport();
    // The report above goes out at each call, the rest runs once. The flag also keeps
    // AccountReplaced from getting a second listener, which would reload twice for one login.
    if (std::exchange(hasStarted, true)) return;
    GameEvents::AccountReplaced.Add(+[] { ReloadJsonForLogin(false); });
    TGAEvent::TrackLoginCostTimeEvent("reach_mainscene",
                                      static_cast<int>(Clock::UnixMilliseconds() - Board().loginTime));
    LoadJson();
    GameStateHub::Get().StartRoutine(LoadLateTables());
    if (Board().interPageSwitch == 1) {
        TGAEvent::InterstitialADLocationEvent("interPage");
        ADSStateManager::ShowInterstitial("interPage", {+[](InterstitialType) {}});
    }
}

void ReloadJsonForLogin(bool isUseLocal) {
    needInitGarden = true;
    RestoreDailyLevels();
    // The former player's levels must leave the free list before SetUpadateList appends the new
    // ones. That call also renumbers the list, which is not done here.
    TakeBackUpdateLevels();
    SetUpadateList();
    RestoreRewardLevels();
    SetRewardList();
    if (isUseLocal)
        getAllStars();
    else
        TakeAccountTotals();
    FinishUnlockManager::SequenceUnlockList();
}

// ---- the story

std::string getTitle(int index, int stage) {
    return GPLocalizeMgr::GetLocalizedValue(Format("ID_StoryMode_C{}_Mission1_title{}", stage, index));
}

void loadGame4FreeList() {
    StageTitleIndex.clear();
    int stage = -1, place = 0;
    for (const LevelPtr& level : LevelLists::game4FreeList) {
        level->LevelTitle = getTitle(level->sequence, level->stage);
        // A new entry wherever the stage changes: stages 1 1 1 2 2 give 0 and 3. The levels of a
        // stage must stand together and the stages run upward from 1, because LevelNavigation
        // looks up entry stage - 1.
        if (level->stage != stage) StageTitleIndex.push_back(place);
        stage = level->stage;
        place++;
    }
}

// ---- look-ups

const LevelList& ListOf(int ViewIndex) {
    const LevelMode* mode = LevelModes::OfList(ViewIndex);
    // An unknown number has no mode, so the pointer is tested before its levels are read. National
    // day gets the story's list even if it has a mode.
    return mode && ViewIndex != ListNumber::nationalDay ? mode->levels : LevelLists::game4FreeList;
}

LevelPtr GetItemDataByIndex(int ViewIndex, int itemIndex) {
    return LevelTable::At(ListOf(ViewIndex), itemIndex);
}
LevelPtr GetRewardItemDataByIndex(int itemIndex) {
    return LevelTable::At(LevelLists::game1CurrentRewardList, itemIndex);
}

LevelPtr FirstLocked(const LevelList& levels) {
    for (const LevelPtr& level : levels)
        if (!GameDataManager::GetTemplateUnlockState(level->name, false)) return level;
    return nullptr;
}

}  // namespace MyDataSourceMgr
