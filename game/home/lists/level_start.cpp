/*
 * Takes a tapped level into its scene. StartGame picks the path by home page: the story goes
 * through StartChapterLevel, the new year through StartFestivalLevel, and the rest are entered
 * directly. On each path LevelEntry::Enter comes first, then progress is noted where the mode
 * keeps any, and loading the scene comes last.
 */
#include "game/home/lists/level_start.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/home/lists/new_pictures.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace LevelStart {

using LevelEntry::Occasion;

// Later stages don't set the current play level.
static constexpr int lastStoryStage = 3;

// Runs at every start from find items or national day; the event goes out only while the tutorial
// is on.
static void EndGuide() {
    if (HomeController::isInTutorial) TGAEvent::TrackTutorialEvent("1_4");
    Guide::End();
}

// Keeps the larger number, so replaying an early level takes nothing back: with 8 stored, starting
// level 5 leaves 8.
static void RaiseSecondStage(int level) {
    Game4DataManager::SetGameStage2CurrentLevel(
        std::max(Game4DataManager::GetGameStage2CurrentLevel(), level));
}

// Friends' and travel levels have later stages, and no place in the story.
static void NoteStoryPlace(const JigSawItemData& level) {
    using namespace Game4DataManager;
    if (level.stage == 1) SetGameCurrentLevel(std::max(GetGameCurrentLevel(), level.level));
    if (level.stage == 2) RaiseSecondStage(level.level);
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    // Turns a place within a stage into one within the whole story: level 3 of stage 2, with
    // stages[1] at 12, becomes 15. The bounds keep the index inside the titles, even when fewer
    // than three stages are known.
    if (level.stage >= 1 && level.stage <= std::min(lastStoryStage, static_cast<int>(stages.size())))
        SetCurrentPlayLevel(stages[static_cast<size_t>(level.stage - 1)] + level.level);
}

void StartChapterLevel(const LevelPtr& level) {
    // A level made for a newer version of the app is turned away before anything is entered or
    // noted.
    if (Board().projectVersion < level->version)
        return HomeController::Instance->ShowUnlockTipPopUp("ID_UPDATGE_NEWVERSION");
    LevelEntry::Enter(level, Occasion::Chapter);
    NoteStoryPlace(*level);
    Scenes::Load(LevelModes::SceneOfStoryLevel(*level));
}

static void StartFestivalLevel(const LevelPtr& level) {
    LevelEntry::Enter(level, Occasion::FestivalList);
    // Written as it is, without the maximum that guards the story's numbers.
    NewYearGameDataManager::SetCurrentPlayLevel(level->level);
    Scenes::Load(level->gameType == StoryKind::findItems ? SceneName::findItems : SceneName::story);
}

void StartGame(int gameIndex, const LevelPtr& level) {
    if (gameIndex == HomePage::story) {  // in one list, all later stages count as the second
        // NoteStoryPlace raises the second stage for stage 2 alone, so later ones are raised here.
        // Levels that come straight to StartChapterLevel don't pass this line, which keeps friends
        // and destinations out of the story's count.
        if (level->stage > 2) RaiseSecondStage(level->level);
        return StartChapterLevel(level);
    }
    const LevelMode* mode = LevelModes::OfPage(gameIndex);
    // A page without a mode starts nothing. The new year is looked at only after this, so it needs
    // a mode as well.
    if (!mode) return;
    if (gameIndex == HomePage::newYear) return StartFestivalLevel(level);
    LevelEntry::Enter(level, gameIndex == HomePage::nationalDay ? Occasion::NationalDay : Occasion::List);
    if (gameIndex == HomePage::findItems || gameIndex == HomePage::nationalDay) EndGuide();
    if (gameIndex == HomePage::findItems) NewPictures::UpdateFindingGameNewPicList(level->name);
    Scenes::Load(mode->scene);
}

}  // namespace LevelStart
