#include "game/events/festival/home_popups.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"

// Longer than the home screen waits before it shows what the stars have opened.
static constexpr float patience = 0.5f;

static bool IsFadedOut(const Node& node) {
    const Ref<CanvasGroup> group = node.Get<CanvasGroup>();
    return (group && group->alpha == 0) || (node.Parent() && IsFadedOut(*node.Parent()));
}

// Every pop-up and every spotlight lays a sheet over the whole screen, to keep the finger from what is
// behind.
static bool IsSheet(const Ref<Graphic>& graphic) {
    const Vec2 corner = Screen::CanvasSize() * 0.49f;
    const Node& node = *graphic->node;
    return graphic->CatchesTouches() && graphic->IsActive() && node.ContainsCanvasPoint(corner) &&
           node.ContainsCanvasPoint(corner * -1.f) && !IsFadedOut(node);
}

static bool IsGuiding() {
    const Ref<TutorMgr> tutor = TutorMgr::instance;
    return HomeController::isInTutorial || HomeController::Instance->isDecorateTutor ||
           (tutor && (tutor->show || tutor->showTravelTutor));
}

bool HomePopups::IsCalm() {
    return !Scenes::IsChanging() && !IsGuiding() &&
           std::ranges::none_of(Stage::Root().GetAllInChildren<Graphic>(false), IsSheet);
}

void HomePopups::OnFrame() {
    calmSeconds = !waiting.empty() && IsCalm() ? calmSeconds + Clock::FrameTime() : 0;
    if (calmSeconds < patience) return;
    const std::function<void()> open = std::move(waiting.front());
    waiting.pop_front();
    open();
}
