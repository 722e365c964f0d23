#include "game/events/festival/home_popups.h"

#include "engine/core/clock.h"
#include "engine/scene/scenes.h"
#include "game/core/guide/sheets.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"

// Longer than the home screen waits before it shows what the stars have opened.
static constexpr float patience = 0.5f;

static bool IsGuiding() {
    const Ref<TutorMgr> tutor = TutorMgr::instance;
    return HomeController::isInTutorial || HomeController::Instance->isDecorateTutor ||
           (tutor && (tutor->show || tutor->showTravelTutor));
}

bool HomePopups::IsCalm() { return !Scenes::IsChanging() && !IsGuiding() && !Sheets::AnyLies(); }

void HomePopups::OnFrame() {
    calmSeconds = !waiting.empty() && IsCalm() ? calmSeconds + Clock::FrameTime() : 0;
    if (calmSeconds < patience) return;
    const std::function<void()> open = std::move(waiting.front());
    waiting.pop_front();
    open();
}
