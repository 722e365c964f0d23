/*
 * Runs the sign-in calendar and the festival panels on the home screen: which buttons and dots
 * show, and what opens by itself. Begin stores SignBtnShow on the board, and CheckShowDailySign
 * and ShowSignView go by it, so Begin comes first. What opens by itself once a day waits in the
 * popup queue and then takes that day's turn, kept as a date in the preferences. The calendar, New
 * Year and Christmas views are made when first wanted and then kept.
 */
#include "game/home/screen/home_events.h"

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/calm_screen.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/owed.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/events/christmas/chrismas_show_case_win.h"
#include "game/events/christmas/chrismas_view.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/festival/home_popups.h"
#include "game/events/national_day/sign_record.h"
#include "game/events/national_day/sign_view.h"
#include "game/events/new_year/new_year_view.h"
#include "game/home/screen/panel_spawner.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/config/dated_activities.h"

// True once a day; `key` remembers when. A day in the future is past too: the clock was wrong then.
static bool TakeTodaysTurn(const char* key) {
    const std::string last = Preferences::GetString(key);
    if (!last.empty() && SAUtil::DaysToTargetDate(last) == 0) return false;
    // Asking uses the turn up: the date is written before the caller has opened anything. Call
    // this only when the window is about to open.
    GameDataManager::SetStringToPrefs(key, Dates::ToText(Clock::Now()));
    return true;
}

void HomeEvents::Begin() {
    checkSignBtnShow();
    knot->SetActive(HomeController::Instance->showFestivalKnot);
    popups->Enqueue([] { Owed::PayAll(Owed::When::HomeIsCalm); });
    const auto redraw = [this] {
        checkSignBtnShow();
        OnMidnight();
    };
    // The new account's stars and sign-in record may differ, so buttons and dots are worked out
    // afresh, through After and not inside the event itself.
    GameEvents::AccountReplaced.Add(this, [this, redraw] { After(0, redraw); });
}

void HomeEvents::OnFrame() {
    if (!Preferences::Has(PrefsKey::ClickDeeplinkAct)) return;
    // Until the screen is calm the key stays in the preferences, so a link that comes at a bad
    // moment is put off and not lost. An open New Year view does not hold it back.
    if (CalmScreen::IsCalm() || (newYearView && newYearView->IsActive())) OnClickDeepLinkAct();
}

void HomeEvents::OnMidnight() {
    refreshSignWarn();
    DatedActivities::RenewDailyActivity();
    if (signView && signView->IsActive()) {
        signView->LoadJson();
        TakeTodaysTurn(PrefsKey::DailySignShowTime);  // it need not open again
    }
    if (newYearView) newYearView->checkFreegetShow();
}

// ---- sign-in

void HomeEvents::checkSignBtnShow() {
    constexpr int starsToSign = 15;
    // With the switch on, 14 stars still hide the buttons and 15 show them.
    Board().SignBtnShow = Board().SignSwitch == 1 && Board().allStarCount >= starsToSign;
    for (const Ref<Node>& button : signBtns) button->SetActive(Board().SignBtnShow);
    refreshSignWarn();
}

void HomeEvents::refreshSignWarn() {
    const bool waits = !Signed();
    for (const Ref<Node>& dot : signWarns) dot->SetActive(waits);
}

bool HomeEvents::Signed() {
    // Cutting at the first space leaves the date without the time. If there is no space, find
    // gives npos and the whole text is kept.
    const std::string now = Dates::ToText(Clock::Now()), date = now.substr(0, now.find(' '));
    Log::Write("now: " + date + " local " + SignRecord::Stored());
    return SignRecord::Has(date);
}

void HomeEvents::CheckShowDailySign() {
    if (!Board().SignBtnShow) return;
    popups->Enqueue([this] {
        // The turn is taken when the queue gets here, not when the popup is queued. One that never
        // comes up does not cost the player the day, and a turn marked meanwhile by OnMidnight is
        // respected.
        if (TakeTodaysTurn(PrefsKey::DailySignShowTime)) ShowSignView();
    });
}

void HomeEvents::ShowSignView() {
    // A tap while the calendar is closed gets a tip that the event is not open yet.
    if (!Board().SignBtnShow) return HomeController::Instance->ShowUnlockTipPopUp("活动暂未开启");
    DatedActivities::RenewDailyActivity();
    if (!signView) {
        signView = signViewPrefeb.Make()->Get<SignView>();
        // Joined only where the view is made, so reopening it does not add the handler twice.
        signView->onClaimed.Add(this, &HomeEvents::refreshSignWarn);
    }
    TGAEvent::CommonTrackEvent("sign_show");
    signView->node->SetAsLastSibling();
    signView->Show();
}

// ---- Spring Festival

void HomeEvents::OnClickDeepLinkAct() {
    // Deleted before the view opens: OnFrame looks for this key every frame and would open the
    // view again and again.
    Preferences::Delete(PrefsKey::ClickDeeplinkAct);
    Preferences::Save();
    Log::Write("DeepLink  拉起新年活动界面");
    deepLinkOpen();
}

void HomeEvents::deepLinkOpen() {
    Log::Write("deepLinkOpen");
    deeplinkOpenChrismas = true;
    showNewyearView();
}

void HomeEvents::createNewyearView() {
    if (newYearView) return;
    newYearView = prefebSpanwer->NewYearPanel()->Get<NewYearView>();
    newYearView->LoadPresent();
    // Making the view leaves it hidden; ShowPanel is what brings it up.
    newYearView->node->SetActive(false);
}

void HomeEvents::showNewyearView() {
    createNewyearView();
    newYearView->ShowPanel();
}

// ---- Christmas

void HomeEvents::showChrismasView() {
    if (!chrismasView) chrismasView = prefebSpanwer->ChrismasPanel()->Get<ChrismasView>();
    chrismasView->ShowPanel();
}

void HomeEvents::checkCurActivityBtnShow() {
    const ScenePath& board = Board();
    // The pointer is tested before it is followed, so the order of the conditions matters. At
    // least one finished game1 level is needed too.
    if (!deeplinkOpenChrismas)
        canShowCurActivity = board.CurrentActivitySwitch == 1 && board.game1FinishCount > 0 &&
                             board.curActivity && DatedActivities::IsOnToday(*board.curActivity);
    CurrentActivityBtn->SetActive(canShowCurActivity);
}

void HomeEvents::CheckChrismasShowCaseView() {
    // Goes by the last answer of checkCurActivityBtnShow, which must have run before; until then
    // it is false.
    if (!canShowCurActivity) return;
    popups->Enqueue([this] {
        if (TakeTodaysTurn(PrefsKey::ChrismasShowCaseTime)) showChrismasShowCaseView();
    });
}

void HomeEvents::showChrismasShowCaseView() {
    // Unlike the kept views, the announcement is built anew each time, so the old one goes first
    // and onPlay is joined once per window.
    if (ShowCaseView) ShowCaseView->Destroy();
    ShowCaseView = prefebSpanwer->ChirsmasShowCasePanel();
    const auto announcement = ShowCaseView->Get<ChrismasShowCaseWin>();
    announcement->onPlay.Add(this, &HomeEvents::showChrismasView);
    announcement->Show();
}
