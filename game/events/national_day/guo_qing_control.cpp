/*
 * Runs the announcement of National Day's levels and the switch between the home screen and their
 * list. On start it opens the list if the board asks for it, then a routine waits a moment, checks
 * IsDue and slides the announcement down. What was shown, and on which day, is kept in the
 * preferences, so it survives a restart.
 */
#include "game/events/national_day/guo_qing_control.h"

#include "engine/draw/canvas_group.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/calm_screen.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

using GameDataManager::GetBoolFromPrefs, GameDataManager::SetBoolToPrefs;

void GuoQingControl::OnStart() {
    CloseOrOpenHomeListClick(true);
    GuoQingDiy->SetActive(false);
    if (Board().isGuoQingLevel) ChangeCanvas();
    StartRoutine(OpenDynamicGuoQing());
}

// After one pause, IsDue no longer asks for a finished guide or for isSplashIntoGallery.
void GuoQingControl::OnPause(bool paused) {
    if (paused) SetBoolToPrefs(PrefsKey::isGuoQingFistLoginFlagKey, true);
}

void GuoQingControl::CloseOrOpenHomeListClick(bool flag) {
    if (Scenes::Active() != SceneName::home) return;
    for (const Ref<CanvasGroup>& group : {TitleAreaGroup, MiddleArea, BottomArea, TutorialArea})
        group->touchable = flag;
}

// ---- the announcement

bool GuoQingControl::IsFirstLogin() { return GetBoolFromPrefs(PrefsKey::isGuoQingFistLoginFlagKey, false); }
bool GuoQingControl::IsNewToday() {
    return Preferences::GetInt(PrefsKey::isNewDayFlagKey) != Clock::Now().day;
}

// The level counter starts at 1, so eight levels are finished when it stands at 9. With an empty
// list and a fresh counter this holds as well, and nothing is announced.
bool GuoQingControl::GuoQingTaskAllFinshState() {
    return Preferences::GetInt(Game6PrefsKey::currentLocalLevelKey, 1) ==
           std::ssize(MyDataSourceMgr::game6FreeList) + 1;
}

bool GuoQingControl::IsDue(bool guideIsDone) const {
    if (!IsFirstLogin() && !(guideIsDone && Board().isSplashIntoGallery)) return false;
    return IsNewToday() && isShowGuoQing && !GuoQingTaskAllFinshState() &&
           Board().isPropGuoQingAnnounceFlag == 1;
}

Routine GuoQingControl::OpenDynamicGuoQing() {
    // Parked a whole canvas height up, from where it slides to 0.
    GuoQingMyRect->SetAnchoredPosition({0, standardCanvasHeight});
    const bool guideIsDone = !GetBoolFromPrefs(PrefsKey::galleryTutorialEnableKey, true);
    co_await Seconds(0.7f);
    if (!IsDue(guideIsDone)) co_return Preferences::Save();
    co_await Until(CalmScreen::IsCalm);
    // The marks are written after the wait for a calm screen, so an announcement that did not get
    // to show stays due.
    SetBoolToPrefs(PrefsKey::isGuoQingFistLoginFlagKey, true);
    Preferences::SetInt(PrefsKey::isNewDayFlagKey, Clock::Now().day);
    // The home screen takes no taps under the announcement until CloseMySelf on the banner or
    // OnOpenHomeClick allows them again.
    CloseOrOpenHomeListClick(false);
    GuoQingDiy->SetActive(true);
    MoveAnchoredY(GuoQingMyRect, 0, 0.5f).SetEase(Ease::OutBack);
    TGAEvent::TrackGuoQingShowEvent("guoqing_show", "login");
    Preferences::Save();
}

// ---- the list

void GuoQingControl::ChangeCanvas() {
    for (const Ref<Node>& part : UICanvas) part->SetActive(false);
    GuoQingCanvas->SetActive(true);
    onListShown.Raise();
}

void GuoQingControl::OnOpenHomeClick() {
    // Left set, it would make the next OnStart open the list again.
    Board().isGuoQingLevel = false;
    for (const Ref<Node>& part : UICanvas) part->SetActive(true);
    GuoQingCanvas->SetActive(false);
    CloseOrOpenHomeListClick(true);
    HomeController::Instance->OnClickGame1Button();
}
