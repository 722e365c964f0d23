/*
 * Matches measured values with the rules of the network that brought the player and reports those
 * that fit. ReceiveTracker stores the network's name, and JsonDecoder picks the rules for it and
 * this package from a table in GlobalData. KeyEvents hands a value to Test, which does nothing
 * until both the rules and the installation time are set; a fitting rule goes on to Fire. What has
 * fired is kept in the preferences, so it holds across runs.
 */
#include "game/platform/key_event_mgr.h"

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/analytics.h"
#include "game/core/dates.h"
#include "game/core/game_clock.h"
#include "game/core/global_data.h"
#include "game/core/joined.h"
#include "game/platform/platform_fun.h"

static constexpr const char *tableName = "json/orbisk-yy-zhubao.json", *trackerKey = "reyunTracker",
                            *firedKey = "KeyEventsName", *firedCountKey = "KeyEventsTriggerCount",
                            *adultKey = "auth_complete_event", *adultEvent = "authentication_complete";
static constexpr float betweenChecks = 10;

void KeyEventMgr::OnCreate() {
    ScreenSingleton::OnCreate();
    node->SurviveScenes();
}

// ---- the rules
void KeyEventMgr::loadKeyEvent() {
    if (const std::string table = GlobalData::GetDictValue(tableName); !table.empty()) JsonDecoder(table);
}

// An entry counts when its packageName is this game's and it has an object under the tracker's
// name. If several fit, the last one wins; if none does, the rules stay as they were.
void KeyEventMgr::JsonDecoder(const std::string& content) {
    const std::string package = AndroidNativeCode::getPackageName();
    const std::string tracker = Preferences::GetString(trackerKey);
    const Json table = ParseJson(content);
    if (!table.is_array()) return;
    for (const Json& entry : table)
        if (TextIn(entry, "packageName") == package && ValueIn(entry, tracker).is_object())
            rules = EventChannel::Read(ValueIn(entry, tracker));
}

void KeyEventMgr::ReceiveTracker(const std::string& tracker) {
    Log::Write("ReceiveTracker: " + tracker);
    // Stored before loading, because JsonDecoder reads the tracker back from the preferences.
    // Without an Instance it is still there for a later loadKeyEvent.
    Preferences::SetString(trackerKey, tracker);
    if (Instance) Instance->loadKeyEvent();
}

// ---- reports
bool KeyEventMgr::eventTriggered(const std::string& name) {
    return Joined::Has(Preferences::GetString(firedKey), name, '|');
}

void KeyEventMgr::KeyEvents(const std::string& eventName, float num, int dividenum) {
    Log::Write(Format("eventName: {} check num: {}dividenum: {}", eventName, num, dividenum));
    if (Instance) Instance->Test(eventName, num, dividenum);
}

void KeyEventMgr::Test(const std::string& name, float value, int count) {
    if (!rules || !regtime || eventTriggered(name)) return;
    const int64_t since = Dates::Seconds(Fun::GetServerDate()) - Dates::Seconds(*regtime);
    // The hour within the current 24 hours since the installation: after 50 hours it is 2, which
    // passes with an eventHourTime of 2 and not with 1.
    if (since / 3600 % 24 > rules->eventHourTime) return;
    const auto found = rules->events.find(name);
    if (found == rules->events.end()) return;
    const KeyEvent& rule = found->second;
    // A rule with a limit wants an average over just that many: with limit_num 4, a value of 10
    // and a count of 4 are judged as 2.5, and other counts are ignored.
    if (rule.limit_num != -1) {
        if (count != rule.limit_num) return;
        value /= static_cast<float>(rule.limit_num);
    }
    if (rule.KeyEventsJudge(value)) Fire(rule, static_cast<int>(since / 60));
}

// Reports the rule and then records it, so that eventTriggered stops it from now on. The names are
// joined as "|a|b", in the form eventTriggered searches.
void KeyEventMgr::Fire(const KeyEvent& rule, int minutes) {
    rule.BaseEventTrigger();
    const int fired = Preferences::GetInt(firedCountKey) + 1;
    Preferences::SetString(firedKey, Preferences::GetString(firedKey) + "|" + rule.eventname);
    Preferences::SetInt(firedCountKey, fired);
    // 0 tells OnFrame that the adult event is done, which ends its polling.
    if (rule.eventname == adultEvent) Preferences::SetInt(adultKey, 0);
    Preferences::Save();
    Log::Write(Format("key events: {} of {}", fired, rules->events.size()));
    // Equality, not "at least", lets the closing event go out only as the last rule fires. Its
    // duration is in whole minutes since the installation.
    if (fired == static_cast<int>(rules->events.size()))
        Analytics::Track("KeyEventTrigger", {{"event_id", rules->id}, {"event_duration", minutes}});
}

// Looks at auth_complete_event up to five times, ten seconds apart: 1 means the adult event is
// still to be reported, 0 that it has been. The time is unscaled, so a slowed or paused game clock
// doesn't delay it.
void KeyEventMgr::OnFrame() {
    if (checkTime == 0 || !checkAuth) return;
    checkCD -= Clock::UnscaledFrameTime();
    if (checkCD > 0) return;
    checkCD = betweenChecks;
    const int state = Preferences::GetInt(adultKey, -1);
    checkTime--;
    if (state == 0) checkAuth = false;
    if (state != 1) return;
    Log::Write(Format("实名认证进入轮训打点: {}", 5 - checkTime));
    // -1 says that the value is no average, so a rule with a limit_num doesn't fire from here.
    KeyEvents(adultEvent, 0, -1);
}
