#include "game/platform/track_authorize_controller.h"

#include <algorithm>

#include "engine/draw/graphic.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/scene_path.h"
#include "game/platform/tga_event.h"

static constexpr float layoutTime = 0.7f, betweenSections = 0.3f, fadeTime = 1, slideTime = 0.75f,
                       below = 300;

void TrackAuthorizeController::OnStart() {
    allContent->node->SetScale(0);
    for (const auto& child : allContent->node->Children()) {
        Section section{child.get(), {}, {}};
        child->ForEachBelow([&](const Node& at) {
            if (const Ref<Graphic> part = at.Get<Graphic>())
                section.allChildren.push_back({part, part->GetColour()});
        });
        allSections.push_back(section);
        MakeSectionColorClear(section);
    }
    InitTrackAuthorize();
}

void TrackAuthorizeController::InitTrackAuthorize() { StartRoutine(Show()); }

Routine TrackAuthorizeController::Show() {
    co_await Seconds(layoutTime);
    const Vec2 screen = Screen::CanvasSize();
    allContent->node->SetScale(std::clamp(screen.x / screen.y / 0.5625f, 0.f, 1.f));
    for (Section& section : allSections) section.originPos = section.selfRect->AnchoredPosition();
    for (const Section& section : allSections) {
        MakeSectionColor(section);
        MakeSectionMove(section);
        co_await Seconds(betweenSections);
    }
}

void TrackAuthorizeController::MakeSectionColorClear(const Section& section) {
    for (const sectionChild& child : section.allChildren) {
        Colour clear = child.originColor;
        clear.a = 0;
        child.part->SetColour(clear);
    }
}
void TrackAuthorizeController::MakeSectionColor(const Section& section) {
    for (const sectionChild& child : section.allChildren) ColourTo(child.part, child.originColor, fadeTime);
}
void TrackAuthorizeController::MakeSectionMove(const Section& section) {
    section.selfRect->SetAnchoredPosition(section.originPos - Vec2{0, below});
    MoveAnchored(section.selfRect, section.originPos, slideTime);
}

void TrackAuthorizeController::SendIDFARequest() {
    HideWindow();
    TGAEvent::TrackIDFAContinueClickEvent("idfa_continue_click");
}
void TrackAuthorizeController::HideWindow() {
    ScenePath::Instance->ShowIDFAInGallery = false;
    node->SetActive(false);
}
