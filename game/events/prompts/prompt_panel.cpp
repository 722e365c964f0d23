/*
 * Keeps a flag shared through ScenePath raised while a panel is in front, and lowers it once,
 * whether closed or destroyed.
 */
#include "game/events/prompts/prompt_panel.h"

#include <utility>

#include "game/core/board/scene_path.h"

void PromptPanel::OnEnable() {
    ScenePath::isPanelShowing = inFront = true;
    SlidingPanel::OnEnable();
}

void PromptPanel::OnClickCloseBtn() {
    LeaveFront();
    SlidingPanel::OnClickCloseBtn();
}

void PromptPanel::LeaveFront() {
    if (std::exchange(inFront, false)) ScenePath::isPanelShowing = false;
}
