/*
 * Gives the end panels a way home, a lock for their buttons and an optional video button; derived
 * panels add their own buttons by overriding SetButtons.
 */
#include "game/level/win/level_end_panel.h"

#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/platform/adverts/reward_video_button.h"

void LevelEndPanel::OnStart() {
    if (rewardVideoButton) rewardVideoButton->targetRewardVideoButtonHandle = this;
}

void LevelEndPanel::SetButtons(bool on) {
    closeButton->SetInteractable(on);
    if (rewardVideoButton) rewardVideoButton->node->Get<Button>()->SetInteractable(on);
}

// Needs rewardVideoButton, which is not checked here; mainButton then takes the place at y -350.
void LevelEndPanel::DropVideoOffer(Ref<Button> mainButton) {
    constexpr Vec2 alone{0, -350};
    rewardVideoButton->node->SetActive(false);
    mainButton->node->SetAnchoredPosition(alone);
}

void LevelEndPanel::OnCloseButtonClick() {
    InterstitialPacing::ShowCommonInterstitial("back_menu");
    LevelNavigation::GoHome();
}

Ref<LevelInPlay> LevelEndPanel::FindItemsLevel() {
    // Callers must check for null, which another scene or a missing instance gives.
    return Scenes::Active() == SceneName::findItems ? LevelInPlay::Instance : nullptr;
}
