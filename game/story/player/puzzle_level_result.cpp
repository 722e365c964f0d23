// A story level's stars, its result, and the way on.
#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/star_gain.h"
#include "game/level/result/result_screen.h"
#include "game/story/player/bottom_tip_controller.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_keys.h"
#include "game/story/player/story_picture.h"

using Game4DataManager::currentTemplateName;

static constexpr int allStars = 3;

static int StarsForSeconds(float used) {
    const auto within = [&](const char* key, int seconds) {
        return used <= static_cast<float>(Preferences::GetInt(key, seconds));
    };
    return within(PrefsKey::StoryCountDownTime3, 100)   ? allStars
           : within(PrefsKey::StoryCountDownTime2, 120) ? 2
                                                        : 1;
}

// ---- stars

// A race against the clock earns them at its end.
int PuzzleLevelController::StarsNow() const {
    return gameType == timed ? 0 : StarGain::ForFinds(TakenCount(), allNeedPickCount);
}

int PuzzleLevelController::CheckStars() {
    return gameType == timed ? 0 : StarGain::Earn(currentTemplateName, StarsNow());
}

// ---- the end

// What still flies counts.
void PuzzleLevelController::EndEarly() {
    CheckStars();
    ShowTemplateCompletedPanel(StarsNow());
}

bool PuzzleLevelController::CheckWin() {
    if (currentPickCount != allNeedPickCount) {
        if (!IsTimeUp() || !flying.empty()) return false;  // a find that still flies decides when it lands
        if (!std::exchange(timeOutShown, true)) ShowTemplateCompletedPanel(0);
        return false;
    }
    countDown = reBorn = false;
    gameType == timed ? WinInTime() : ShowTemplateCompletedPanel(allStars);
    return true;
}

void PuzzleLevelController::WinInTime() {
    const int stars = StarsForSeconds(curCostTimer);
    ShowTemplateCompletedPanel(stars);
    const int best = Game4DataManager::GetTemplateMaxStarNum(currentTemplateName);
    Preferences::SetInt(PrefsKey::storyLevelReached, Board().curItemData->level + 1);
    Game4DataManager::SetTemplateMaxStarNum(currentTemplateName, std::max(stars, best), true);
}

void PuzzleLevelController::ShowTemplateCompletedPanel(int stars) {
    Log::Write(Format("ShowTemplateCompletedPanel {}", stars));
    HideBubbleRoutine();
    ResultScreen::InUse->ShowRemembered(
        stars, [this](FinishMsg message) { ReceiveButtonMsgFromTemplateCompletedPanel(message); },
        StoryKey::perfect + currentTemplateName);
}

void PuzzleLevelController::ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg message) {
    if (message == FinishMsg::BackHome) return Scenes::Load(SceneName::home);
    if (Board().ActivityMode) {
        if (!LevelNavigation::ActivityLevelNext()) Scenes::Load(SceneName::home);
        return;
    }
    if (LevelNavigation::Next(ListNumber::story))
        return Scenes::Load(LevelModes::SceneOfStoryLevel(*Board().curItemData));
    // The board now holds the level that a video would open, if that is what stands in the way.
    if (Board().curItemData->unlockType == 1) Board().isAdStoryReturn = true;
    Scenes::Load(SceneName::home);
}

void PuzzleLevelController::ReplayCurrentTemplate() {
    StopRoutines();  // what still flies would be remembered
    picture->ClearRecords();
    if (gameType != puzzle) bottomTipsController->CloseAllHints();  // there an open hint is a spent one
    Game4DataManager::setGame4Progress(currentTemplateName, "");
    Scenes::Load(SceneName::story);
}
