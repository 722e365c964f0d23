/*
 * Shows a win and leads on to the next level. WinPanelInit has to come before the Start routine
 * reads starNum; it also counts and reports the win, so each call counts one more.
 */
#include "game/level/win/win_panel.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_report.h"
#include "game/level/result/rating_loop.h"
#include "game/level/result/template_complete_particle.h"

void WinPanel::WinPanelInit(int star) {
    // Keeps the loop in Start within the three stars.
    starNum = std::clamp(star, 0, 3);
    RatingLoop::CountWin();
    InterstitialPacing::CountFinishedLevel();
    LevelReport::Complete(starNum);
}

void WinPanel::OnStart() {
    LevelEndPanel::OnStart();
    StartRoutine(Start());
}

Routine WinPanel::Start() {
    co_await Seconds(0.1f);
    if (starNum == 3) {
        // Three stars lock the buttons for the rest of the show, about 0.6 + 3 * 0.2 = 1.2
        // seconds; fewer leave them as they are.
        SetButtons(false);
        templateCompleteParticle->AllParticlePlay();
    }
    AudioManager::PlayWinSound();
    co_await Seconds(0.6f);
    for (int i = 0; i < starNum; i++) {
        // Each star grows for 0.3 seconds but the next starts after 0.2, so they overlap.
        ScaleTo(allLightStarsTFArray[static_cast<size_t>(i)], 1, 0.3f).SetEase(Ease::OutBack);
        co_await Seconds(0.2f);
    }
    SetButtons(true);
}

void WinPanel::SetButtons(bool on) {
    LevelEndPanel::SetButtons(on);
    nextLevelButton->SetInteractable(on);
}

void WinPanel::OnNextLevelButtonClick() {
    LevelReport::Continue();
    InterstitialPacing::ShowCommonInterstitial("continue");
    if (LevelNavigation::Next(ListNumber::findItems))
        Scenes::Load(SceneName::findItems);
    else
        LevelNavigation::GoHome();
}
