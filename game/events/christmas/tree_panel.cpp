/*
 * Shows the snowmen left, the small windows around the tree and the opening box. Whether a box is
 * opening is kept in the active state of the animation's parent node: playPresntBox switches it
 * on, presentBoxComplete off, and presents refuse taps in between.
 */
#include "game/events/christmas/tree_panel.h"

#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/events/christmas/chrismas_view.h"
#include "game/events/festival/owed_prize.h"

void TreePanel::show() { snowManCount->SetText(std::to_string(GameDataManager::getSnowManCount())); }

void TreePanel::refresh() {
    SnowCountChange.Raise();
    show();
}

void TreePanel::playPresntBox() {
    presentSkg->node->Parent()->SetActive(true);
    presentSkg->onComplete.Set(this, [this](int, const std::string&) { presentBoxComplete(); });
    presentSkg->ToSetupPose();
    presentSkg->Play("animation", false);
    AudioManager::PlayShakeBellSound();
}

bool TreePanel::IsUnwrapping() const { return presentSkg->node->Parent()->IsActiveSelf(); }

// Reached from the animation's end, a change to the levels or the window's closing. The box is
// hidden before the prize is paid, so a later call does nothing.
void TreePanel::presentBoxComplete() {
    if (!IsUnwrapping()) return;
    presentSkg->node->Parent()->SetActive(false);
    OwedPrize::Pay();
}

void TreePanel::snowManNeedMore() { failWindow->SetActive(true); }
void TreePanel::hideFailWin() { failWindow->SetActive(false); }

void TreePanel::GoPLayLevel() {
    hideFailWin();
    chirismasView->ShowLevelPanel();
}

void TreePanel::showRewardView() { rewardView->SetActive(true); }
void TreePanel::hideRewardView() { rewardView->SetActive(false); }
