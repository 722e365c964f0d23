/*
 * Joins the scene change, the guides' flags and the open sheets into one answer on whether the
 * player is free.
 */
#include "game/core/guide/calm_screen.h"

#include "engine/scene/scenes.h"
#include "game/core/guide/sheets.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"

bool CalmScreen::IsGuiding() {
    const Ref<TutorMgr> tutor = TutorMgr::instance;
    // Without a TutorMgr, only the home screen's flags count.
    return HomeController::isInTutorial || HomeController::Instance->isDecorateTutor ||
           (tutor && (tutor->show || tutor->showTravelTutor));
}

bool CalmScreen::IsCalm() { return !Scenes::IsChanging() && !IsGuiding() && Sheets::All().empty(); }
