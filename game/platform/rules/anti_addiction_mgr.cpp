/*
 * Decides by the server's clock whether minors may play now, and shows the real-name dialog to
 * match. CheckCertifiction starts a check: TimeSpan turns the time of day into two deadlines,
 * ReadConfig adds the day and the holiday switch, and showCertification makes the dialog if the
 * system switch is 1. OnFrame repeats the check when the hour begins and ends the play when it is
 * over. Both switches have to be set before a check, which reads them as they are at that moment.
 */
#include "game/platform/rules/anti_addiction_mgr.h"

#include <string_view>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/attribution.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/platform/rules/real_name_panel.h"

// Month and day without a year, as ReadConfig formats them: 1 May is 0501. The commas keep a
// search for four digits from matching across two entries.
static constexpr std::string_view holidays =
    "0123,0124,0125,0126,0127,0501,0622,0929,1002,1003,1004,1005,1006";
static constexpr int hourBegins = 20 * 3600, hourEnds = 21 * 3600, aDay = 86400;
static constexpr double networkWait = 6;

static bool IsFridayOrWeekend(const DateTime& time) {
    constexpr int friday = 4;  // the first day of all was a Monday
    // The remainder runs from 0 for Monday to 6 for Sunday, so 4, 5 and 6 pass.
    return Dates::Days(time) % 7 >= friday;
}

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
    selfCheckFCM = Preferences::GetString(Attribution::firstAnswerKey).empty();
    waitFCMSec = Clock::UnscaledSeconds() + networkWait;
}

void AntiAddictionMgr::CheckCertifiction() { TimeSpan(Dates::ToText(Fun::GetServerDate()), false); }

void AntiAddictionMgr::TimeSpan(const std::string& timeStr, bool timerLoop) {
    DateTime time;
    if (!Dates::Parse(timeStr, time)) return;
    const int second = time.hour * 3600 + time.minute * 60 + time.second;
    getTimeSpan = second >= hourBegins && second < hourEnds;
    // At 19:00 the hour begins in 3600 seconds. At 20:30 it began 1800 seconds ago, so the next
    // one is 86400 - 1800 = 84600 seconds away.
    beginCheck = Clock::UnscaledSeconds() + (hourBegins - second + (second < hourBegins ? 0 : aDay));
    // After 21:00 this moment is already past; OnFrame looks at it only while holiday is set.
    endCheck = Clock::UnscaledSeconds() + (hourEnds - second);
    if (!timerLoop) ReadConfig(time);
}

void AntiAddictionMgr::ReadConfig(const DateTime& time) {
    const std::string day = Format("{:02}{:02}", time.month, time.day);
    Log::Write("datestr: " + day);
    const bool mayPlay =
        getTimeSpan && holidaySwitch != 0 && (holidays.find(day) != holidays.npos || IsFridayOrWeekend(time));
    if (holiday && !mayPlay) return EndPlayHour();  // this check has come a moment before the countdown
    holiday = mayPlay;
    if (holiday && certifiction) certifiction->BeginPlayHour();
    showCertification();
}

void AntiAddictionMgr::showCertification() {
    Log::Write(Format("showCertification: {}", ScenePath::Instance->systemSwitch));
    if (ScenePath::Instance->systemSwitch != 1 || certifiction) return;
    const Ref<Node> dialog = cetifictionPrefeb.Make();
    certifiction = dialog ? dialog->Get<CertifictionPanel>() : nullptr;
    if (!certifiction) return;
    certifiction->Init(holiday);
    certifiction->ShowPanel();
}

void AntiAddictionMgr::OnFrame() {
    ComplianceGate::Look();
    // A real answer doesn't clear selfCheckFCM. The guess is then still made, but Learn drops it
    // because an answer is kept already.
    if (selfCheckFCM && Clock::UnscaledSeconds() >= waitFCMSec) GuessNetwork();
    // TimeSpan sets beginCheck anew, so the check isn't repeated each frame.
    if (certifiction && Clock::UnscaledSeconds() >= beginCheck) CheckCertifiction();
    if (holiday && Clock::UnscaledSeconds() >= endCheck) EndPlayHour();
}

void AntiAddictionMgr::GuessNetwork() {
    selfCheckFCM = false;
    Attribution::Learn("", Attribution::OwnGuess);
}

// A dialog that has let the player through makes room for a new one; one that still asks goes on asking.
void AntiAddictionMgr::EndPlayHour() {
    holiday = false;
    if (certifiction && !certifiction->IsAsking()) certifiction->node->Destroy();
    // This test and the one in showCertification rely on the reference reading as empty once its
    // node is destroyed.
    if (certifiction) certifiction->EndPlayHour();
    showCertification();
}
