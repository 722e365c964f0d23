/*
 * Unfolds and folds the group of buttons, keeping the choice in ScenePath's curRightBtnIsShow so
 * that ShowRightGroup can restore it.
 */
#include "game/home/screen/right_button_group.h"

#include <algorithm>

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/platform/reports/tga_event.h"

void RightButtonGroup::Unfold(bool open) {
    // A fold still waiting from the last close would hide buttons that were just opened again.
    CancelAfter("fold");
    rightOpenBtn->SetActive(!open);
    rightCloseBtn->SetActive(open);
    rightAnim->node->SetActive(open);
}

void RightButtonGroup::GatherDots() {
    rightRedDot->SetActive(std::ranges::any_of(rightGroupRedDot, [](const Ref<Node>& dot) {
        // IsActiveSelf leaves out the folded group above, so dots count while folded; a dot on a
        // hidden button doesn't.
        return dot->IsActiveSelf() && dot->Parent()->IsActiveSelf();
    }));
}

void RightButtonGroup::ShowRightGroup() {
    Unfold(ScenePath::Instance->curRightBtnIsShow);
    GatherDots();
}

void RightButtonGroup::PlayRightBtnOpenAnim() {
    TGAEvent::CommonTrackEvent("open_button_list");
    ScenePath::Instance->curRightBtnIsShow = true;
    Unfold(true);
    rightAnim->Play("rightBtnOpenAnim");
}

void RightButtonGroup::PlayRightBtnCloseAnim() {
    if (!ScenePath::Instance->curRightBtnIsShow) return;  // it is folding already
    TGAEvent::CommonTrackEvent("close_button_list");
    ScenePath::Instance->curRightBtnIsShow = false;
    GatherDots();
    rightAnim->Play("rightBtnCloseAnim");
    // Gives the closing clip half a second before its node is hidden.
    After(0.5f, [this] { HideRightGroup(); }, "fold");
}
