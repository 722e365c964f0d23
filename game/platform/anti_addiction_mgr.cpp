/*
 * Tells whether the server's time falls in the play hour of a play day, and shows the
 * certification panel with that answer. ReadConfig sets `holiday` and the seconds left until the
 * hour ends, then showCertification opens the panel if the system switch is 1. OnFrame counts the
 * seconds down, and at zero the panel is told or shown anew. The same frame time drives a single
 * wait, after which Attribution is given a guess.
 */
#include "game/platform/anti_addiction_mgr.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/dates.h"
#include "game/core/game_clock.h"
#include "game/core/scene_path.h"
#include "game/platform/attribution.h"
#include "game/platform/certifiction_panel.h"
#include "game/platform/compliance_gate.h"
#include "game/platform/tga_event.h"

// Month and day.
static constexpr int holidays[] = {123, 124, 125, 126, 127, 501, 622, 929, 1002, 1003, 1004, 1005, 1006};
static constexpr int firstHour = 20, lastHour = 21;

bool AntiAddictionMgr::IsPlayHour(const DateTime& time) {
    // 20:00:00 is inside, 20:59:59 too, 21:00:00 no longer.
    return time.hour >= firstHour && time.hour < lastHour;
}
bool AntiAddictionMgr::IsPlayDay(const DateTime& time) {
    constexpr int friday = 4;  // the first day of all was a Monday
    // Remainders 4 to 6 are Friday to Sunday. Other days need their month * 100 + day in the list:
    // 1 May gives 501.
    return Dates::Days(time) % 7 >= friday ||
           std::ranges::find(holidays, time.month * 100 + time.day) != std::end(holidays);
}

// Neither switch opens or closes a panel by itself; showCertification reads them when it next
// runs.
void AntiAddictionMgr::SetSystemSwitch(int value) {
    ScenePath::Instance->systemSwitch = value;
    TGAEvent::TrackUserUpdateProperty("fcm_mode_state", value);
    Log::Write(Format("_systemSwitch: {}", value));
}
void AntiAddictionMgr::SetHolidaySwitch(int value) {
    holidaySwitch = value;
    Log::Write(Format("_sholidaySwitch: {}", value));
}

void AntiAddictionMgr::OnCreate() {
    if (!instance) instance = this;
    node->SurviveScenes();
    // The guess is needed only while no network has been stored.
    selfCheckFCM = Preferences::GetString("fcmNetWork").empty();
    lastLook = Clock::UnscaledSeconds();
}

void AntiAddictionMgr::CheckCertifiction() { ReadConfig(Fun::GetServerDate()); }

void AntiAddictionMgr::ReadConfig(const DateTime& time) {
    // At 20:15:30 this is 75600 - 72000 - 900 - 30 = 2670 seconds. Outside the play hour the
    // number means nothing, and EndPlayHour ignores it because holiday is false.
    endCheck = static_cast<float>(lastHour * 3600 - time.hour * 3600 - time.minute * 60 - time.second);
    holiday = IsPlayHour(time) && IsPlayDay(time);
    showCertification();
}

void AntiAddictionMgr::showCertification() {
    Log::Write(Format("showCertification: {}", ScenePath::Instance->systemSwitch));
    if (ScenePath::Instance->systemSwitch != 1) return;
    // This also ends the countdown, which runs only while holiday is true.
    if (holidaySwitch == 0) holiday = false;
    if (certifiction) return;
    const Ref<Node> dialog = cetifictionPrefeb.Make();
    certifiction = dialog ? dialog->Get<CertifictionPanel>() : nullptr;
    if (!certifiction) return;
    certifiction->Init(holiday);
    certifiction->ShowPanel();
}

// Real time, also what passed in the background.
void AntiAddictionMgr::OnFrame() {
    const double now = Clock::UnscaledSeconds();
    // Subtracted as doubles and only then narrowed, so a long run doesn't blur the short frame
    // times.
    const float passed = static_cast<float>(now - std::exchange(lastLook, now));
    ComplianceGate::Look();
    GuessNetwork(passed);
    EndPlayHour(passed);
}

void AntiAddictionMgr::GuessNetwork(float passed) {
    if (!selfCheckFCM) return;
    waitFCMSec -= passed;
    if (waitFCMSec > 0) return;
    // Lowered first, so the guess is made once.
    selfCheckFCM = false;
    Attribution::Learn("", Attribution::OwnGuess);
}

void AntiAddictionMgr::EndPlayHour(float passed) {
    if (!holiday) return;
    endCheck -= passed;
    if (endCheck > 0) return;
    // Lowered before the panel is dealt with, so this runs once per play hour and a newly made
    // panel gets Init(false). A panel still open is told through its own EndPlayHour, and
    // showCertification then makes no second one.
    holiday = false;
    if (certifiction && !certifiction->node->IsActiveSelf()) certifiction->node->Destroy();
    if (certifiction) certifiction->EndPlayHour();
    showCertification();
}
