/*
 * Opens the invitation page with a small bounce and fades it out again. The wanted flag lets
 * OnStart hide the page unless Show came first.
 */
#include "game/level/result/common_window.h"

#include "engine/draw/canvas_group.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/platform/reports/tga_event.h"

void CommonWindow::OnStart() {
    if (!wanted) RealHide();
}

void CommonWindow::Show() {
    wanted = true;
    TGAEvent::CommonTrackEvent("story_guidepage_show");
    node->SetActive(true);
    // The fade in Hide leaves alpha at 0, so a second showing would be invisible without this.
    canvasGroup->alpha = 1;
    dialogue->SetScale(0.3f);
    ScaleTo(dialogue, 1, 0.35f).SetEase(Ease::OutBack);
}

void CommonWindow::GoGallary() {
    TGAEvent::CommonTrackEvent("story_guidepage_confirm");
    Scenes::Load(SceneName::home);
}

void CommonWindow::Hide() {
    FadeTo(canvasGroup, 0, 0.1f).OnComplete([this] { RealHide(); });
}

void CommonWindow::RealHide() {
    wanted = false;
    node->SetActive(false);
}
