/*
 * Switches between a window and the button that opens it, and makes the window fainter or more
 * solid in steps of alphaValue.
 */
#include "game/core/debug/ui_gm_tools_window.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "engine/scene/node.h"

void UIGMToolsWindow::OnCreate() { node->SurviveScenes(); }

void UIGMToolsWindow::Open(bool open) {
    // Just one of the two shows at a time.
    content->SetActive(open);
    btnGM->SetActive(!open);
}

void UIGMToolsWindow::OnClickBtnAddAlphaCallback() {
    // Stops at fully solid: 0.95 and a step of 0.1 give 1.
    canvasGroup->alpha = std::min(1.f, canvasGroup->alpha + alphaValue);
}

// Never so faint that the way back is lost.
void UIGMToolsWindow::OnClickBtnSubAlphaCallback() {
    canvasGroup->alpha = std::max(0.1f, canvasGroup->alpha - alphaValue);
}
