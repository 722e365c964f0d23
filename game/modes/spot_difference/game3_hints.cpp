// The spotlight on a difference: for a hint, and in the tutorial.
#include <algorithm>

#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutorial_group.h"
#include "game/core/progress/game_data_manager.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_report.h"
#include "game/level/result/result_screen.h"
#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_controller.h"
#include "game/modes/spot_difference/game3_data_manager.h"
#include "game/modes/spot_difference/game3_differentia.h"
#include "game/modes/spot_difference/game3_finger_gesture_controller.h"
#include "game/modes/spot_difference/game3_ui_controller.h"

using namespace Game3DataManager;

// The top bar stays within reach beside a spotlight, but a second hint would show nothing new.
void Game3Controller::OnSeekPropertyButtonClick() {
    // Outside play the press does nothing at all. Under a spotlight it plays the wrong sound and
    // returns before a hint is spent.
    if (currentGameState != Game3GameState::Play) return;
    if (mandatoryFocusState) return AudioManager::PlayWrongSound();
    // The pictures are stopped before the window is measured, as one still gliding could carry the
    // chosen difference out of view again.
    fingerGestureController->Stop();
    const Rect window = upperImageAreaRT->WorldRect();
    const auto next = upperCompareImageComponent->GetNextUnfoundDifferentiaIndex(
        window.Min(), window.Min() + window.Size());
    // With nothing left to point at, the return comes ahead of ConsumeSeekProperty, so the player
    // keeps the hint.
    if (!next) return;
    GameDataManager::ConsumeSeekProperty(1);
    const bool story = Board().storyMode;
    // A story level reports fixed words; curItemData is read only outside story mode.
    LevelReport::MagnifierUsed(story ? "g4" : "g3", story ? "local" : Board().curItemData->isLocalTemp,
                               CheckStars());
    // Set already here, so that another press during the ride of MoveAndFocus is turned away and
    // can't spend a second hint.
    mandatoryFocusState = true;
    if (next->stateIndex == UnfoundDifferentia::inView)
        DifferentiaMandatoryFocus(WherePatchShows(next->innerIndex));
    else
        StartRoutine(MoveAndFocus(next->innerIndex));
}

// The tutorial's spotlight counts too, as it sets the same flag.
bool Game3Controller::IsUsingProp() const { return mandatoryFocusState && !ResultScreen::IsUp(); }

// Both pictures use the same index for a difference. If the upper one doesn't show its patch
// there, the lower one's node is taken.
Ref<Node> Game3Controller::WherePatchShows(int index) const {
    const Game3Differentia& above = upperCompareImageComponent->At(index);
    return above.GetSelfImageVisibleState() ? above.node : lowerCompareImageComponent->At(index).node;
}

// Brings a difference that is out of view into the window at the present zoom, then puts the
// spotlight on it. Gestures are off for the ride, so that fingers can't pull against it;
// DifferentiaMandatoryFocus turns them on again.
Routine Game3Controller::MoveAndFocus(int index) {
    constexpr float seconds = 0.25f;
    Game3FingerGestureController& fingers = *fingerGestureController;
    fingers.SetGestureEnableState(false);
    SetMask(true);
    co_await fingers.RideTo(WherePatchShows(index)->LocalPosition(), fingers.curZoomFactor, seconds)
        .Finished();
    SetMask(false);
    DifferentiaMandatoryFocus(WherePatchShows(index));
}

// Shared by hint and tutorial. The flag goes up before the gestures come back, because under a
// spotlight only taps may return.
void Game3Controller::DifferentiaMandatoryFocus(Ref<Node> differentiaRT) {
    constexpr float closingIn = 0.3f;
    mandatoryFocusState = true;
    fingerGestureController->SetGestureEnableState(true);
    teachCircle->node->SetActive(true);
    teachCircle->SetTarget(differentiaRT, closingIn);
}

// Undoes a hint's spotlight and the tutorial's alike. The flags fall before the gestures are
// enabled, so that moving and zooming come back with the taps.
void Game3Controller::EndFocus() {
    teachCircle->node->SetActive(false);
    mandatoryFocusState = tutorialEnableState = false;
    fingerGestureController->SetGestureEnableState(true);
    if (currentTutorialUIGroup) currentTutorialUIGroup->node->Destroy();
}

// ---- the tutorial

// It waits for a level that the player hasn't begun.
void Game3Controller::TutorialStateCheck() {
    tutorialEnableState = GetTutorialEnableState() && allFoundDifferentiaNameList.empty();
    if (tutorialEnableState) StartRoutine(PlayTutorial());
}

// Shows zooming first, then tapping. The mask stays on for about five seconds: one to settle,
// three pulses of 0.3 + 0.7, and one more before the spotlight.
Routine Game3Controller::PlayTutorial() {
    constexpr int pulses = 3;
    constexpr float pulse = 1.2f, growing = 0.3f, shrinking = 0.7f;
    constexpr Vec2 handBelow{0, -0.2f};
    SetMask(true);
    co_await Seconds(1);
    currentTutorialUIGroup = tutorialTemplate.Make(uiCanvasTF)->Get<TutorialGroup>();
    currentTutorialUIGroup->SetTutorialZoomActiveState(true);
    currentTutorialUIGroup->SetTutorialTapActiveState(false);
    for (int i = 0; i < pulses; i++) {
        ScaleBoth(pulse, growing);
        // Waits just as long as the scaling takes, so that growing and shrinking follow each other
        // without overlap.
        co_await Seconds(growing);
        ScaleBoth(1, shrinking);
        co_await Seconds(shrinking);
    }
    currentTutorialUIGroup->SetTutorialZoomActiveState(false);
    SetTutorialEnableState(false);
    InterstitialPacing::UpdateFirstIntoLevelInsertScreenState(Board().curItemData);
    co_await Seconds(1);

    SetMask(false);
    const Ref<Node> target = WherePatchShows(GetEasiestDifferentiaIndex());
    DifferentiaMandatoryFocus(target);
    currentTutorialUIGroup->SetTutorialTapHandPosition(target->WorldPosition() + handBelow);
    currentTutorialUIGroup->node->Find("Tap/TapWords")
        ->SetWorldPosition(Game3UIController::Instance->ProgressPlace());
    // Longer than the 0.3 seconds in which the circle closes, so the hand appears after it. A
    // quick player may have ended the focus by then and the group is destroyed, hence the check.
    co_await Seconds(0.8f);
    if (currentTutorialUIGroup) currentTutorialUIGroup->SetTutorialTapActiveState(true);
}

// The easiest is the one with the largest area: 40 x 30 = 1200 wins over 60 x 10 = 600. On a tie
// the earlier one is taken, and an empty list gives -1.
int Game3Controller::GetEasiestDifferentiaIndex() const {
    const auto& areas = allDifferentiaPixelRectDictionary;
    const auto size = [](const auto& area) { return area.second.width * area.second.height; };
    return areas.empty() ? -1 : static_cast<int>(std::ranges::max_element(areas, {}, size) - areas.begin());
}
