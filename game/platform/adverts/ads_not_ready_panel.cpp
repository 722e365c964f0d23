/*
 * Keeps ScenePath::isPanelShowing true while the notice is up, and runs completeFun on the first
 * confirm only.
 */
#include "game/platform/adverts/ads_not_ready_panel.h"

#include <utility>

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"

void ADSNotReadyPanel::OnStart() {
    selfAnim = node->GetInChildren<ClipPlayer>();
    ScenePath::isPanelShowing = true;
}

void ADSNotReadyPanel::OnDestroy() {
    // After a confirm the flag is already down, and something opened by completeFun may have
    // raised it again.
    if (!confirmed) ScenePath::isPanelShowing = false;
}

void ADSNotReadyPanel::OnConfirmButtonClick() {
    if (std::exchange(confirmed, true)) return;
    if (selfAnim) selfAnim->Trigger("Close");
    ScenePath::isPanelShowing = false;
    node->DestroyAfter(0.1f);
    if (completeFun) completeFun();
}
