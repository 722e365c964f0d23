/*
 * Finds the level that follows the one on the board and enters it through LevelEntry, list by
 * list. Next changes only the board and leaves loading the scene to its caller, while the Play
 * functions and ActivityLevelNext load it themselves. The Following functions only look, so
 * Upcoming and HasSpecialNext can use them without changing anything. All of them start from the
 * board's curItemData, so whatever depends on the old level must be read before MoveTo replaces
 * it.
 */
#include "game/level/catalogue/level_navigation.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace LevelNavigation {

using LevelEntry::Occasion;
using LevelTable::At;
using LevelTable::Holds;

static bool IsOpen(const LevelPtr& level) {
    return level && GameDataManager::GetTemplateUnlockState(level->name, false);
}

// The next level is entered as the last one was.
static Occasion OccasionFor(int list) {
    if (list == ListNumber::story) return Occasion::Chapter;
    if (list == ListNumber::nationalDay) return Occasion::NationalDay;
    if (list == ListNumber::festival) return Occasion::FestivalList;
    // The board still describes the level being left, because this runs before Enter rewrites the
    // flags. A level opened by a video is thus followed by another of that occasion.
    return Board().isSpecialLevel ? Occasion::Video : Occasion::List;
}

static bool MoveTo(const LevelPtr& level, int list) {
    // Without a level the board stays as it was.
    if (level) LevelEntry::Enter(level, OccasionFor(list));
    return level != nullptr;
}

// ---- lists in a plain row

static LevelPtr Following(const LevelList& levels) {
    const LevelPtr& current = Board().curItemData;
    // A sequence counts from 1 and an index from 0, so the sequence is already the index of the
    // next level: sequence 5 sits at index 4, and At(levels, 5) is the sixth. This needs lists
    // numbered by place, as Renumber does. After the last level At gives none.
    return Holds(levels, current) ? At(levels, current->sequence) : nullptr;
}

// Levels of these lists are opened one by one.
static LevelPtr FollowingOpen(const LevelList& levels) {
    const LevelPtr next = Following(levels);
    return IsOpen(next) ? next : nullptr;
}

static bool InQuestionListOnly() {
    // Also true for a level that is in none of the three lists; FollowingOpen then finds nothing
    // in the question list.
    return !Holds(LevelLists::game1FreeList, Board().curItemData) &&
           !Holds(LevelLists::game1CurrentRewardList, Board().curItemData);
}

static LevelPtr FollowingFindItems() {
    if (InQuestionListOnly()) return FollowingOpen(MyDataSourceMgr::game1QuestionList);
    // The free list needs no unlock check, and it goes before the reward list for a level that is
    // in both.
    if (Holds(LevelLists::game1FreeList, Board().curItemData)) return Following(LevelLists::game1FreeList);
    return FollowingOpen(LevelLists::game1CurrentRewardList);
}

static bool MoveInFindItems() {
    // Must be asked before MoveTo, which puts the next level in curItemData.
    const bool question = InQuestionListOnly();
    if (!MoveTo(FollowingFindItems(), ListNumber::findItems)) return false;
    if (question) Log::Error("templateName: " + Board().templateName);
    return true;
}

// ---- the story

using Kind = StoryLists::Kind;

static LevelPtr FollowingInStory() {
    const LevelPtr& current = Board().curItemData;
    const Kind kind = storyLists.KindOf(current);
    if (kind == Kind::Character || kind == Kind::Travel) return storyLists.After(current);
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    // The stage is used as an index into stages, so values below 1 or beyond its size have to be
    // turned away first.
    if (kind != Kind::Story || current->stage < 1 || current->stage > std::ssize(stages)) return nullptr;
    // The stage's offset plus the level gives the next index: with an offset of 12 for stage 2,
    // its level 3 leads to index 15.
    return At(LevelLists::game4FreeList, stages[static_cast<size_t>(current->stage - 1)] + current->level);
}

static bool WantsAVideo(const LevelPtr& level) {
    // Only levels of the story list can want a video; those of characters and travels never do.
    return storyLists.KindOf(level) == Kind::Story && level->unlockType == 1 &&
           !GetAdStoryState(level->stage, level->level);
}

static bool MoveInStory() {
    const LevelPtr next = FollowingInStory();
    const bool isOpen = next && !WantsAVideo(next);
    // A locked level is entered all the same, yet the result is false. Next then calls Leave,
    // which clears the rules but keeps curItemData.
    return MoveTo(next, ListNumber::story) && isOpen;
}

static bool Move(int list) {
    if (list == ListNumber::findItems) return MoveInFindItems();
    if (list == ListNumber::story) return MoveInStory();
    const LevelMode* mode = LevelModes::OfList(list);
    // Clues have a row in the table but are refused here, so Next(clues) always leads to Leave.
    // The other lists that get this far have no lock check.
    return mode && list != ListNumber::clues && MoveTo(Following(mode->levels), list);
}

bool Next(int gameIndex) {
    if (!Move(gameIndex)) {
        LevelEntry::Leave();
        return false;
    }
    // Noted once, at a new player's first successful move.
    if (Board().newUser && !Preferences::Has("newNext")) GameDataManager::SetIntToPrefs("newNext", 1);
    return true;
}

std::string GetNextLevelName(int gameIndex) {
    // Stage 2, level 3 gives (2 - 1) * 11 + 3 = 14. FollowingInStory uses the real offsets
    // instead, so the two may name different levels.
    constexpr int levelsPerStage = 11;  // a guess will do for fetching ahead
    const LevelPtr& current = Board().curItemData;
    LevelPtr next;
    // A locked reward level gives an empty name, just like the end of a list.
    if (gameIndex == ListNumber::findItems)
        next = Holds(LevelLists::game1FreeList, current) ? Following(LevelLists::game1FreeList)
                                                         : FollowingOpen(LevelLists::game1CurrentRewardList);
    else if (gameIndex == ListNumber::jigsaw || gameIndex == ListNumber::difference)
        next = Following(LevelModes::OfList(gameIndex)->levels);
    else if (gameIndex == ListNumber::story && Holds(LevelLists::game4FreeList, current))
        next = At(LevelLists::game4FreeList, (current->stage - 1) * levelsPerStage + current->level);
    return next ? next->name : "";
}

bool HasSpecialNext() { return FollowingOpen(MyDataSourceMgr::game1QuestionList) != nullptr; }

static std::shared_ptr<ActivityLevelData> FollowingInChain() {
    return Board().curActivityLevelData ? Board().curActivityLevelData->NextLevelData : nullptr;
}

LevelPtr Upcoming() {
    if (Board().ActivityMode && !Board().isGuoQingLevel) {
        const auto next = FollowingInChain();
        return next ? next->getJigsawItemData() : nullptr;
    }
    // No list number is passed in, so the list is found by where the current level is. These come
    // before the storyMode test because festival levels can be in story mode too.
    for (const LevelList* levels :
         {&LevelLists::game2FreeList, &LevelLists::game3FreeList, &LevelLists::game9List,
          &MyDataSourceMgr::game6FreeList, &MyDataSourceMgr::gameNewYearFreeList})
        if (const LevelPtr next = Following(*levels)) return next;
    if (!Board().storyMode) return FollowingFindItems();
    const LevelPtr next = FollowingInStory();
    // A level that still wants a video counts as none, because Next would return false for it.
    return next && !WantsAVideo(next) ? next : nullptr;
}

bool ActivityLevelNext() {
    const auto next = FollowingInChain();
    if (next) PlayChainLevel(next);
    return next != nullptr;
}

// ---- levels that others start

void GoHome() {
    Board().isSplashIntoGallery = false;
    Scenes::Load(SceneName::home);
}

bool PlayNextFindLevel() {
    const LevelList& levels = LevelLists::game1FreeList;
    // min needs at least one element.
    if (levels.empty()) return false;
    // With currenPlayMaxLevel 7 and sequences 5 and 8, the distances are 2 and 1, so 8 is taken.
    // Of two equally near, the earlier in the list wins.
    const LevelPtr level = std::ranges::min(
        levels, {}, [](const LevelPtr& one) { return std::abs(one->sequence - Board().currenPlayMaxLevel); });
    Log::Error(level->name + "----------");
    LevelEntry::Enter(level, Occasion::List);
    Board().SetCurGameIndex(HomePage::findItems);
    Scenes::Load(SceneName::findItems);
    return true;
}

static void RaiseStoryProgress(const JigSawItemData& level) {
    using namespace Game4DataManager;
    // Stage 1 has a counter of its own and all other stages share the second. Both only rise:
    // replaying level 3 with the counter at 5 changes nothing.
    if (level.stage == 1 && GetGameCurrentLevel() < level.level) SetGameCurrentLevel(level.level);
    if (level.stage != 1 && GetGameStage2CurrentLevel() < level.level) SetGameStage2CurrentLevel(level.level);
    Preferences::Save();
}

void PlayRoleLevel(const LevelPtr& itemData) {
    // A level made for a newer version than this build is ignored: the board stays as it was and
    // no scene loads.
    if (Board().projectVersion < itemData->version) return;
    LevelEntry::Enter(itemData, Occasion::Chapter);
    TGAEvent::TrackFavorableMission("click_favorable_mission", itemData->name);
    RaiseStoryProgress(*itemData);
    Scenes::Load(SceneName::story);
}

void PlayQuestionLevel(const LevelPtr& itemData) {
    LevelEntry::Enter(itemData, Occasion::List);
    Scenes::Load(SceneName::findItems);
}

void PlayChainLevel(const std::shared_ptr<ActivityLevelData>& level) {
    LevelEntry::EnterChain(level);
    // A level that is neither of the two is put on the board, but no scene is loaded for it.
    if (level->IsFindItems()) Scenes::Load(SceneName::findItems);
    if (level->IsStory()) Scenes::Load(SceneName::story);
}

void PlaySpecialLevel(GameType gameType, std::shared_ptr<LevelMission> mission) {
    const LevelList& levels = LevelLists::game1FreeList;
    if (levels.empty()) return;
    // For these two rules LevelEntry swaps the level's name for a package of their own, provided
    // the level's type lets the rules stand. So the first level serves and no draw is made.
    const bool ownPackage = gameType == GameType::ChangePos || gameType == GameType::FindHair;
    const int index = ownPackage ? 0 : Random::Range(0, static_cast<int>(levels.size()));
    // The index must stay below the size: beyond it At gives null, and EnterMission reads the
    // level.
    LevelEntry::EnterMission(At(levels, index), gameType, std::move(mission));
    Scenes::Load(SceneName::findItems);
}

}  // namespace LevelNavigation
