#include "game/platform/rules/track_authorize_controller.h"

#include "engine/draw/graphic.h"
#include "engine/scene/node.h"
#include "engine/ui/layout.h"
#include "game/core/board/scene_path.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/attribution.h"

static constexpr float betweenSections = 0.3f;

void TrackAuthorizeController::OnStart() {
    allContent->node->SetScale(0);
    for (const auto& child : allContent->node->Children()) {
        Section& section = allSections.emplace_back();
        section.selfRect = child.get();
        section.Init();
        MakeSectionColorClear(section);
    }
    allContent->SetEnabled(false);
    middleContent->SetEnabled(false);
}

// The inner group first: the outer one needs its size.
void TrackAuthorizeController::InitTrackAuthorize() {
    After(0.1f, [this] { middleContent->SetEnabled(true); });
    After(0.3f, [this] { allContent->SetEnabled(true); });
    After(0.7f, [this] { Show(); });
}

void TrackAuthorizeController::Show() {
    allContent->node->SetScale(1);
    if (const Ref<Graphic> backdrop = node->Get<Graphic>()) backdrop->SetEnabled(true);
    node->SetActive(true);
    for (Section& section : allSections) {
        section.setOriginPos();
        MakeSectionColorClear(section);
    }
    StartRoutine(Reveal());
}

Routine TrackAuthorizeController::Reveal() {
    for (const Section& section : allSections) {
        MakeSectionColor(section);
        MakeSectionMove(section);
        co_await Seconds(betweenSections);
    }
}

void TrackAuthorizeController::MakeSectionColorClear(const Section& section) {
    section.DoColorClear();
    section.DoChildrenColorClear();
}
void TrackAuthorizeController::MakeSectionColor(const Section& section) {
    section.DoColor();
    section.DoChildrenColor();
}

void TrackAuthorizeController::SendIDFARequest() {
    HideWindow();
    TGAEvent::TrackIDFAContinueClickEvent("idfa_continue_click");
    Attribution::requestIDFAUI();
}
void TrackAuthorizeController::HideWindow() {
    ScenePath::Instance->ShowIDFAInGallery = false;
    node->SetActive(false);
}
