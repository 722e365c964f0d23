/*
 * Writes the chosen level and its mode flags to the shared board and then loads the scene that
 * plays it; the board is filled first because it carries the choice across the scene change.
 */
#include "game/home/level_start.h"

#include <utility>

#include "engine/scene/scenes.h"
#include "game/core/home_controller.h"
#include "game/core/scene_path.h"
#include "game/home/new_pictures.h"
#include "game/platform/tga_event.h"

namespace LevelStart {

// TutorialRoutine leaves isInTutorial set; testing and clearing it in one step sends the event
// only for a start made during the guide.
static void EndGuide() {
    if (std::exchange(HomeController::isInTutorial, false)) TGAEvent::TrackTutorialEvent("1_4");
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
        // Mode 6 plays in the scene of mode 1.
        case 6:
            EndGuide();
            return Scenes::Load("GameScene1");
        case 9:
            return Scenes::Load("GameScene9");
        default:
            return;
    }
}

}  // namespace LevelStart
