/*
 * Finds the level that follows the current one and puts it on the board, which the scenes share.
 * Next chooses a list by game index, and a helper looks up the follower there; null means the row
 * has ended or the next level is locked, and Next then returns false. GetNextLevelName and
 * HasSpecialNext only look and leave the board alone. Next loads no scene itself, whereas
 * ActivityLevelNext, PlayRoleLevel and PlaySpecialLevel set the board first and then load one.
 */
#include "game/level/level_navigation.h"

#include <algorithm>

#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/game_data_manager.h"
#include "game/level/level_table.h"
#include "game/level/my_data_source_mgr.h"
#include "game/platform/tga_event.h"

namespace LevelNavigation {

using LevelTable::At;
using LevelTable::Holds;

static ScenePath& Board() { return *ScenePath::Instance; }

static bool IsOpen(const LevelPtr& level) {
    return level && GameDataManager::GetTemplateUnlockState(level->name, false);
}

static bool MoveTo(const LevelPtr& level) {
    // At the end of a list the board stays as it was, and the callers pass the false on.
    if (!level) return false;
    Board().curItemData = level;
    Board().templateName = level->name;
    return true;
}

// ---- lists in a plain row

static LevelPtr Following(const LevelList& levels) {
    const LevelPtr& current = Board().curItemData;
    // `sequence` counts from 1 and At from 0, so a level's own number is the index of the next:
    // number 3 sits at index 2, and At(levels, 3) is the fourth. The number means something only
    // in the level's own list, hence the test.
    return Holds(levels, current) ? At(levels, current->sequence) : nullptr;
}

// Levels of these lists are opened one by one.
static LevelPtr FollowingOpen(const LevelList& levels) {
    // A locked level ends the row; open ones behind it are not looked for.
    const LevelPtr next = Following(levels);
    return IsOpen(next) ? next : nullptr;
}

static LevelPtr FollowingFindItems() {
    if (Holds(LevelLists::game1FreeList, Board().curItemData)) return Following(LevelLists::game1FreeList);
    if (Holds(LevelLists::game1CurrentRewardList, Board().curItemData))
        return FollowingOpen(LevelLists::game1CurrentRewardList);
    return FollowingOpen(MyDataSourceMgr::game1QuestionList);
}

// ---- the story

static bool MoveInStory() {
    using Kind = StoryLists::Kind;
    const LevelPtr current = Board().curItemData;
    const Kind kind = storyLists.KindOf(current);
    if (kind == Kind::Character || kind == Kind::Travel) {
        if (!MoveTo(storyLists.After(current))) return false;
        Board().game4GameType = Board().curItemData->gameType;
        return true;
    }
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    if (kind != Kind::Story || current->stage < 1 || current->stage > std::ssize(stages)) return false;
    const int first = stages[static_cast<size_t>(current->stage - 1)];
    // `level` counts from 1 within its stage. If stage 2 begins at 11, its level 4 is at 14 and 11
    // + 4 = 15 is the next. After a stage's last level the sum falls on the first of the following
    // stage.
    const LevelPtr next = At(LevelLists::game4FreeList, first + current->level);
    if (!next) return false;
    Board().curItemData = next;
    if (storyLists.KindOf(next) != Kind::Story) return false;
    Board().templateName = next->name;
    Board().game4GameType = next->gameType;
    // A level with unlockType 1 also needs GetAdStoryState to agree. If it does not, false comes
    // back with the board already on that level.
    return next->unlockType != 1 || GetAdStoryState(next->stage, next->level);
}

static bool Move(int gameIndex) {
    switch (gameIndex) {
        case 1:
            return MoveTo(FollowingFindItems());
        case 2:
            return MoveTo(Following(LevelLists::game2FreeList));
        case 3:
            return MoveTo(Following(LevelLists::game3FreeList));
        case 4:
            return MoveInStory();
        case 6:
            return MoveTo(Following(MyDataSourceMgr::game6FreeList));
        case 7:
            return MoveTo(Following(MyDataSourceMgr::gameNewYearFreeList));
        default:
            return false;
    }
}

bool Next(int gameIndex) {
    Board().gameType = GameType::Normal;
    if (!Move(gameIndex)) return false;
    if (Board().newUser && !Preferences::Has("newNext")) Preferences::SetInt("newNext", 1);
    return true;
}

std::string GetNextLevelName(int gameIndex) {
    const LevelPtr& current = Board().curItemData;
    LevelPtr next;
    if (gameIndex == 1)
        next = Holds(LevelLists::game1FreeList, current) ? Following(LevelLists::game1FreeList)
                                                         : FollowingOpen(LevelLists::game1CurrentRewardList);
    else if (gameIndex == 2)
        next = Following(LevelLists::game2FreeList);
    else if (gameIndex == 3)
        next = Following(LevelLists::game3FreeList);
    else if (gameIndex == 4 && Holds(LevelLists::game4FreeList, current))
        next = At(LevelLists::game4FreeList, (current->stage - 1) * 11 + current->level);
    return next ? next->name : "";
}

bool HasSpecialNext() { return FollowingOpen(MyDataSourceMgr::game1QuestionList) != nullptr; }

bool ActivityLevelNext() {
    const auto next = Board().curActivityLevelData ? Board().curActivityLevelData->NextLevelData : nullptr;
    if (!next) return false;
    Board().curActivityLevelData = next;
    MoveTo(next->getJigsawItemData());
    // The name picks the scene, and g1 is tried before g4. With neither in it, true still comes
    // back but no scene is loaded here.
    if (next->name.find("g1") != std::string::npos) {
        Scenes::Load("GameScene1");
    } else if (next->name.find("g4") != std::string::npos) {
        Board().storyMode = true;
        Board().game4GameType = 1;
        Scenes::Load("GameScene4");
    }
    return true;
}

// ---- levels that others start

static void StartFresh(const LevelPtr& level, GameType gameType) {
    Board().curItemData = level;
    Board().newNewYearMode = Board().newWuYiMode = false;
    Board().gameType = gameType;
}

void PlayRoleLevel(const LevelPtr& itemData) {
    StartFresh(itemData, GameType::Normal);
    if (Board().projectVersion < itemData->version) return;
    TGAEvent::TrackFavorableMission("click_favorable_mission", itemData->name);
    Board().storyMode = true;
    Board().templateName = itemData->name;
    Board().game4GameType = itemData->gameType;
    const char* reached = itemData->stage == 1 ? "game4CurrenLevel" : "game4Stage2CurrenLevel";
    // The mark only rises: playing level 3 again after 7 leaves 7. Stages other than the first
    // share the second key.
    if (Preferences::GetInt(reached) < itemData->level) Preferences::SetInt(reached, itemData->level);
    Preferences::Save();
    Scenes::Load("GameScene4");
}

// The moving and the hair levels are two packages of their own.
void PlaySpecialLevel(GameType gameType, std::shared_ptr<LevelMission> mission) {
    const LevelList& levels = LevelLists::game1FreeList;
    if (levels.empty()) return;
    const bool ownPackage = gameType == GameType::ChangePos || gameType == GameType::FindHair;
    // For the two packages the first find-items level fills curItemData, and templateName, "1" or
    // "2", tells them apart. Other types take a random level under its own name.
    StartFresh(At(levels, ownPackage ? 0 : Random::Range(0, static_cast<int>(levels.size()))), gameType);
    Board().mission = std::move(mission);
    Board().templateName = gameType == GameType::ChangePos  ? "1"
                           : gameType == GameType::FindHair ? "2"
                                                            : Board().curItemData->name;
    Scenes::Load("GameScene1");
}

}  // namespace LevelNavigation
