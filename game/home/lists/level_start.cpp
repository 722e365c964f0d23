#include "game/home/lists/level_start.h"

#include <algorithm>
#include <utility>

#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/home/lists/new_pictures.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace LevelStart {

static void EndGuide() {
    if (std::exchange(HomeController::isInTutorial, false)) TGAEvent::TrackTutorialEvent("1_4");
}

static void StartStoryLevel(const JigSawItemData& level) {
    using namespace Game4DataManager;
    ScenePath::Instance->storyMode = true;
    ScenePath::Instance->game4GameType = level.gameType;
    if (level.stage == 1)
        SetGameCurrentLevel(std::max(GetGameCurrentLevel(), level.level));
    else
        SetGameStage2CurrentLevel(std::max(GetGameStage2CurrentLevel(), level.level));
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    const bool isLaterStage = level.stage >= 2 && level.stage <= std::ssize(stages);
    SetCurrentPlayLevel(level.level + (isLaterStage ? stages[static_cast<size_t>(level.stage - 1)] : 0));
    Scenes::Load(LevelModes::SceneOfStoryLevel(level));
}

static void StartFestivalLevel(const JigSawItemData& level) {
    ScenePath::Instance->newWuYiMode = true;
    NewYearGameDataManager::SetCurrentPlayLevel(level.level);
    if (level.gameType == StoryKind::findItems) return Scenes::Load(SceneName::findItems);
    ScenePath::Instance->storyMode = true;
    ScenePath::Instance->game4GameType = level.gameType;
    Scenes::Load(SceneName::story);
}

void StartGame(int gameIndex, const LevelPtr& level) {
    ScenePath& board = *ScenePath::Instance;
    board.curItemData = level;
    board.templateName = level->name;
    board.storyMode = board.newNewYearMode = board.newWuYiMode = board.ActivityMode = false;
    const LevelMode* mode = LevelModes::OfPage(gameIndex);
    if (!mode) return;
    if (gameIndex == HomePage::story) return StartStoryLevel(*level);
    if (gameIndex == HomePage::newYear) return StartFestivalLevel(*level);
    if (gameIndex <= HomePage::difference) board.gameType = GameType::Normal;
    if (gameIndex == HomePage::findItems || gameIndex == HomePage::nationalDay) EndGuide();
    if (gameIndex == HomePage::findItems) {
        board.isSpecialLevel = false;
        NewPictures::UpdateFindingGameNewPicList(level->name);
    }
    Scenes::Load(mode->scene);
}

}  // namespace LevelStart
