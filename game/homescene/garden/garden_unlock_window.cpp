/*
 * Pops a window up from a small size each time it is enabled, then either fades it out or leaves
 * for the rooms page of the home scene.
 */
#include "game/homescene/garden/garden_unlock_window.h"

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/platform/reports/tga_event.h"

static constexpr float kStartScale = 0.3f, kPopSeconds = 0.35f, kFadeSeconds = 0.2f;

void GardenUnLockWindows::OnCreate() {
    Log::Write(Format("d: {}", Screen::Pixels().y / Screen::Pixels().x));
    // Kept before OnEnable shrinks the node, so that each opening grows to the full size.
    originScale = node->Scale();
}

void GardenUnLockWindows::OnEnable() {
    // Hide leaves the window fully transparent, so a second opening would otherwise stay unseen.
    canvasGroup->alpha = 1;
    node->SetScale(kStartScale);
    ScaleTo(node, originScale, kPopSeconds).SetEase(Ease::OutBack);
}

void GardenUnLockWindows::GoGallary() {
    TGAEvent::TrackDecorationShow("garden_first_show", "page");
    TGAEvent::CommonTrackEvent("old_finish_go_see");
    Board().intoDecorateFlag = 0;
    Board().SetCurGameIndex(HomePage::rooms);
    Scenes::Load(SceneName::home);
}

void GardenUnLockWindows::Hide() {
    FadeTo(canvasGroup, 0, kFadeSeconds).OnComplete([this] { node->SetActive(false); });
}
