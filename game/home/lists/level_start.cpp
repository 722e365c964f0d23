#include "game/home/lists/level_start.h"

#include <algorithm>
#include <utility>

#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/home/lists/new_pictures.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace LevelStart {

static void EndGuide() {
    if (std::exchange(HomeController::isInTutorial, false)) TGAEvent::TrackTutorialEvent("1_4");
}

static void StartStoryLevel(const JigSawItemData& level) {
    using namespace Game4DataManager;
    constexpr int differences = 4, jigsaw = 5;
    ScenePath::Instance->storyMode = true;
    ScenePath::Instance->game4GameType = level.gameType;
    if (level.stage == 1)
        SetGameCurrentLevel(std::max(GetGameCurrentLevel(), level.level));
    else
        SetGameStage2CurrentLevel(std::max(GetGameStage2CurrentLevel(), level.level));
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    const bool isLaterStage = level.stage >= 2 && level.stage <= std::ssize(stages);
    SetCurrentPlayLevel(level.level + (isLaterStage ? stages[static_cast<size_t>(level.stage - 1)] : 0));
    Scenes::Load(level.gameType == differences ? "GameScene3"
                 : level.gameType == jigsaw    ? "GameScene2"
                                               : "GameScene4");
}

static void StartFestivalLevel(const JigSawItemData& level) {
    constexpr int findItems = 6;
    ScenePath::Instance->newWuYiMode = true;
    NewYearGameDataManager::SetCurrentPlayLevel(level.level);
    if (level.gameType == findItems) return Scenes::Load("GameScene1");
    ScenePath::Instance->storyMode = true;
    ScenePath::Instance->game4GameType = level.gameType;
    Scenes::Load("GameScene4");
}

void StartGame(int gameIndex, const LevelPtr& level) {
    ScenePath& board = *ScenePath::Instance;
    board.curItemData = level;
    board.templateName = level->name;
    board.storyMode = board.newNewYearMode = board.newWuYiMode = board.ActivityMode = false;
    switch (gameIndex) {
        case 1:
            board.isSpecialLevel = false;
            board.gameType = GameType::Normal;
            EndGuide();
            NewPictures::UpdateFindingGameNewPicList(level->name);
            return Scenes::Load("GameScene1");
        case 2:
            board.gameType = GameType::Normal;
            return Scenes::Load("GameScene2");
        case 3:
            board.gameType = GameType::Normal;
            return Scenes::Load("GameScene3");
        case 4:
            return StartStoryLevel(*level);
        case 6:
            EndGuide();
            return Scenes::Load("GameScene1");
        case 8:
            return StartFestivalLevel(*level);
        case 9:
            return Scenes::Load("GameScene9");
        default:
            return;
    }
}

}  // namespace LevelStart
