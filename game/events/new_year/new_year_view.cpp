/*
 * Runs the draw from the button to the prize. LoadPresent must have filled curPresents, or each
 * draw is refused. A free click or a completed video leads to PlayFireWork, which picks and
 * promises the prize first and shows the fireworks afterwards. The end of the animation calls
 * getpresent, which pays what was promised and refreshes the buttons; closing the window during
 * the fireworks pays as well. The visible firework background doubles as the sign that a draw is
 * under way.
 */
#include "game/events/new_year/new_year_view.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/player_saving.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/screen_tools.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/festival/festival_tools.h"
#include "game/events/festival/owed_prize.h"
#include "game/events/festival/present_bundle.h"
#include "game/platform/reports/tga_event.h"

static constexpr int videosADay = 5;
static constexpr const char* videoPoint = "springfestional_22";

static int VideosToday() { return Preferences::GetInt(PrefsKey::newYearVideoGet); }

// A clock set back by a day, or carried to another time zone, gives no second one. A draw that lies further
// ahead was dated by a wrong clock.
static bool HasFreeDraw() {
    // Stands in for the date of a player who has not drawn yet: 60 hours back is at least two
    // calendar days, so the first draw is free.
    const DateTime longAgo = Dates::AddSeconds(Clock::Now(), -3600 * 60);
    const DateTime last = PlayerSaving::getTime(PrefsKey::newYearFreeGet, longAgo);
    const int64_t daysAgo = Dates::Days(Clock::Now()) - Dates::Days(last);
    // Calendar days count, not hours: a draw at 23:50 allows the next at 00:10. Differences of 0
    // and -1 refuse, 1 and above or -2 and below allow.
    return daysAgo > 0 || daysAgo < -1;
}

void NewYearView::OnCreate() {
    firework->onComplete.Add(this, [this](int, const std::string&) { getpresent(); });
    ShowFireWork(false);
}

void NewYearView::LoadPresent() {
    curPresents.clear();
    for (const Json& row : Festival::Table("NewYearPresent.db", "NewYearPresent")) {
        NewYearPresent prize;
        prize.id = TextIn(row, "id");
        prize.present = TextIn(row, "present");
        prize.type = IntIn(row, "type");
        // Prizes already won for good are left out here, and so are those that cannot be given at
        // present.
        if (!Joined::Has(getRecordPresent(), prize.id, '|') && CanBeGiven(prize.getPresent()))
            curPresents.push_back(prize);
    }
}

std::string NewYearView::getRecordPresent() { return Preferences::GetString(PrefsKey::newYearPresnt); }

void NewYearView::recordPresent(const std::string& id) {
    GameDataManager::SetStringToPrefs(PrefsKey::newYearPresnt, getRecordPresent() + "|" + id);
}

// ---- the window

void NewYearView::ShowPanel() {
    TGAEvent::CommonTrackEvent("springfestional_main");
    Log::Write("springfestional_main ShowPanel");
    Festival::CoverHome(true);
    leaving = false;
    node->SetAsLastSibling();
    node->SetActive(true);
    Tweens::Kill(moveParent.Get());
    SAUtil::WindowScaleShow(moveParent, 0.35f);
    checkFreegetShow();
}

void NewYearView::HidePanel() {
    // The exchange lets just the first call start the closing; ShowPanel clears the flag again.
    if (!std::exchange(leaving, true)) SAUtil::HideWindowScale(moveParent, 0.2f, [this] { realHide(); });
}

void NewYearView::realHide() {
    // Closed in the middle of the fireworks: their end is not awaited, and the prize is paid now.
    if (fireworkBG->IsActiveSelf()) getpresent();
    Festival::CoverHome(false);
    node->SetActive(false);
}

void NewYearView::checkFreegetShow() {
    const bool isFree = HasFreeDraw();
    // An open free draw marks a new day, so the videos start again from 0. The label then shows 6;
    // after the free draw it shows 5, and two videos later 3. The reset cannot wipe out today's
    // videos, because the free draw's date is saved before the next refresh.
    if (isFree) GameDataManager::SetIntToPrefs(PrefsKey::newYearVideoGet, 0);
    const int videosLeft = std::max(0, videosADay - VideosToday());
    freeGet->SetActive(isFree);
    videoget->SetActive(!isFree && videosLeft > 0);
    cantGet->SetActive(!isFree && videosLeft == 0);
    leftTIme->SetText(Format("{}次", videosLeft + (isFree ? 1 : 0)));
}

// ---- a draw

// With nothing left to win, the player is told before anything is spent.
bool NewYearView::CanDraw() const {
    if (curPresents.empty()) HomeController::Instance->ShowUnlockTipPopUp("ID_springfestional_empty");
    // Also refuses while the window is closing or fireworks are still showing, so draws cannot
    // overlap.
    return !curPresents.empty() && !leaving && !fireworkBG->IsActiveSelf();
}

static void ReportDraw(const std::string& type) {
    Log::Write("springfestional_slot " + type);
    TGAEvent::TrackFestionalRewardEvent("springfestional_slot", type);
}

void NewYearView::ClickfreeGet() {
    if (!HasFreeDraw() || !CanDraw()) return;
    // Must come before PlayFireWork, which may refresh the buttons at once and would still find
    // the draw free.
    PlayerSaving::setTime(PrefsKey::newYearFreeGet, Clock::Now());
    ReportDraw("free");
    PlayFireWork();
}

void NewYearView::ClickVideoGet() {
    if (VideosToday() < videosADay && CanDraw()) showAd();
}

void NewYearView::showAd() {
    TGAEvent::TrackRewardVideoEvent("reward_request", videoPoint);
    Festival::AskForVideo(RewardType::NewYearPresent, "NewYearPresent",
                          {this, &NewYearView::RewardVideoCompleted});
}

void NewYearView::RewardVideoCompleted(RewardType kind) {
    // Tested again, since DrawPrize picks from the list without a check and must not meet an empty
    // one.
    if (kind != RewardType::NewYearPresent || curPresents.empty()) return;
    TGAEvent::TrackRewardVideoEvent("reward_show", videoPoint);
    ReportDraw("ads");
    // Counted on completion and not on request, so a video that is broken off costs none of the
    // five.
    Preferences::SetInt(PrefsKey::newYearVideoGet, VideosToday() + 1);
    PlayFireWork();
}

void NewYearView::PlayFireWork() {
    Log::Write("getpresent");
    // The upper end is excluded: 0 and 1 both play "animation", 2 to 4 play "animation2" to
    // "animation4".
    const int display = Random::Range(0, 5);
    DrawPrize();
    // A hidden window has no fireworks to wait for, so the prize is paid directly.
    if (!node->IsActive()) return getpresent();
    ShowFireWork(true);
    firework->ToSetupPose();
    firework->Play(display < 2 ? "animation" : Format("animation{}", display), false);
    AudioManager::PlayFireWorksSound();
}

void NewYearView::DrawPrize() {
    const auto place = curPresents.begin() + Random::Range(0, static_cast<int>(curPresents.size()));
    // Day 0 picks text 1 or 2, day 3 picks 7 or 8.
    const int blessing = OpenDay * 2 + Random::Range(1, 3);
    // A copy, because erasing from the list below invalidates the iterator, and the prize is still
    // needed.
    NewYearPresent drawn = *place;
    if (drawn.type == NewYearPresent::wonOnce) {
        recordPresent(drawn.id);
        curPresents.erase(place);
    }
    std::optional<RewardBundle> prize = Unwrap(drawn.getPresent(), 1, OwnedFurniture::PaidInCoupons);
    if (!prize) return;
    prize->blessing = GPLocalizeMgr::GetLocalizedValue(Format("ID_springfestional_dec_{}", blessing));
    OwedPrize::Promise(*prize);
}

void NewYearView::getpresent() {
    ShowFireWork(false);
    checkFreegetShow();
    OwedPrize::Pay();
}

void NewYearView::ShowFireWork(bool on) {
    fireworkBG->SetActive(on);
    firework->node->SetActive(on);
}
