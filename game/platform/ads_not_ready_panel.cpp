/*
 * Tells the player that no advert is ready, and keeps ScenePath::isPanelShowing set until it is
 * confirmed.
 */
#include "game/platform/ads_not_ready_panel.h"

#include <utility>

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/scene_path.h"

void ADSNotReadyPanel::OnStart() { ScenePath::isPanelShowing = true; }

void ADSNotReadyPanel::OnConfirmButtonClick() {
    // Further presses during the closing motion are ignored, so completeFun runs once at most.
    if (std::exchange(confirmed, true)) return;
    if (const auto motion = node->GetInChildren<ClipPlayer>()) motion->Trigger("Close");
    ScenePath::isPanelShowing = false;
    node->DestroyAfter(0.2f);
    if (completeFun) completeFun();
}
