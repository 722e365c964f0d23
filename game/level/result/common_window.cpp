#include "game/level/result/common_window.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/board/numberings.h"
#include "game/platform/reports/tga_event.h"

// On long, narrow screens the page is as narrow as the screen.
static float FitToScreen() {
    const Vec2 screen = Screen::Pixels();
    return std::clamp(16 / 9.f * screen.x / screen.y, 0.f, 1.f);
}

void CommonWindow::OnStart() {
    if (!wanted) RealHide();
}

void CommonWindow::Show() {
    wanted = true;
    TGAEvent::CommonTrackEvent("story_guidepage_show");
    node->SetActive(true);
    canvasGroup->alpha = 1;
    dialogue->SetScale(0.3f);
    ScaleTo(dialogue, FitToScreen(), 0.35f).SetEase(Ease::OutBack);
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
