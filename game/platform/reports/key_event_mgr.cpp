/*
 * Checks measured values against the rules for this app and tracker, and reports each rule that
 * fits one time. ReceiveTracker stores the tracker and loads the rules from the table; setReqTime
 * supplies the installation time. Values then come in through KeyEvents and pass Test, and Fired
 * writes names and their number to preferences, so they outlast a restart. OnFrame repeats one
 * report for a while, for an event that may come before the rules do.
 */
#include "game/platform/reports/key_event_mgr.h"

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/phone/tracking.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/joined.h"
#include "game/platform/phone/native_app.h"

static constexpr const char *tableName = "json/orbisk-yy-zhubao.json", *trackerKey = "reyunTracker",
                            *firedKey = "KeyEventsName", *firedCountKey = "KeyEventsTriggerCount",
                            *adultKey = PrefsKey::adultReported, *adultEvent = "authentication_complete";
static constexpr float betweenChecks = 10;

void KeyEventMgr::OnCreate() {
    instance = this;
    node->SurviveScenes();
}

// ---- the rules
void KeyEventMgr::loadKeyEvent() {
    if (const std::string table = GlobalData::GetDictValue(tableName); !table.empty()) JsonDecoder(table);
}

void KeyEventMgr::JsonDecoder(const std::string& content) {
    // The table is filtered twice: by package name, then by the member of that entry named after
    // the tracker. If nothing matches, rules loaded earlier stay in force.
    const std::string package = AndroidNativeCode::getPackageName(), tracker = getTracker();
    const Json table = ParseJson(content);
    if (!table.is_array()) return;
    for (const Json& entry : table) {
        if (TextIn(entry, "packageName") != package) continue;
        const auto channel = EventChannel::Read(ValueIn(entry, tracker));
        if (!channel) continue;
        // A later entry for the same package replaces an earlier one.
        curPackage = EventPackage{IntIn(entry, "id"), package, *channel};
        // Counted from the map, where two rules of one name are a single entry. Otherwise the
        // total could never be reached.
        allEventCount = static_cast<int>(channel->events.size());
    }
}

std::string KeyEventMgr::getTracker() { return Preferences::GetString(trackerKey); }

void KeyEventMgr::ReceiveTracker(const std::string& tracker) {
    Log::Write("ReceiveTracker: " + tracker);
    Preferences::SetString(trackerKey, tracker);
    // The rules depend on the tracker, so they are read again. Without an instance only the
    // preference is kept.
    if (instance) instance->loadKeyEvent();
}

// ---- what has fired
std::string KeyEventMgr::getTriggeredEvent() { return Preferences::GetString(firedKey); }
bool KeyEventMgr::eventTriggered(const std::string& name) {
    return Joined::Has(getTriggeredEvent(), name, '|');
}
void KeyEventMgr::setEventTriggered(const std::string& name) {
    Preferences::SetString(firedKey, getTriggeredEvent() + "|" + name);
}
int KeyEventMgr::getEventTrigerCount() { return Preferences::GetInt(firedCountKey); }
void KeyEventMgr::setEventTrigerCount() { Preferences::SetInt(firedCountKey, getEventTrigerCount() + 1); }

// ---- reports
void KeyEventMgr::KeyEvents(const std::string& eventName, float num, int dividenum) {
    Log::Write(Format("eventName: {} check num: {}dividenum: {}", eventName, num, dividenum));
    if (instance) instance->Test(eventName, num, dividenum);
}

void KeyEventMgr::Test(const std::string& name, float value, int count) {
    // Rules and installation time must both be there. A value that comes too early is dropped, not
    // kept for later.
    if (!curPackage || !regtime || eventTriggered(name)) return;
    const EventChannel& channel = curPackage->getCurChannel();
    time = Dates::Seconds(Fun::GetServerDate()) - Dates::Seconds(*regtime);
    // 100000 seconds are 27 full hours, which gives hour 3 of the second day. An eventHourTime of
    // 3 still lets this through; an hour later it doesn't.
    const int64_t hours = time / 3600 % 24;
    Log::Write(
        Format("key event {}: {} in {}, at hour {} of {}", name, value, count, hours, channel.eventHourTime));
    if (hours > channel.eventHourTime) return;
    const KeyEvent* const rule = channel.getEvent(name);
    if (!rule) return;
    if (rule->limit_num != -1) {
        // With a limit_num of 3, a value of 12 made up of 3 is tested as 4; the same value with
        // any other count is ignored.
        if (count != rule->limit_num) return;
        value /= static_cast<float>(rule->limit_num);
    }
    if (rule->checkCanReport(value)) Fired(name);
}

void KeyEventMgr::Fired(const std::string& name) const {
    setEventTriggered(name);
    setEventTrigerCount();
    Log::Write(Format("key event {} fired: {} of {}", name, getEventTrigerCount(), allEventCount));
    // The 0 tells OnFrame that this event is done, and ends its checks.
    if (name == adultEvent) Preferences::SetInt(adultKey, 0);
    Preferences::Save();
    // The count was raised above, so the last rule to fire brings it level with the total.
    if (getEventTrigerCount() == allEventCount) KeyEventTrigger();
}

void KeyEventMgr::KeyEventTrigger() const {
    // The duration is in whole minutes, up to the value that was looked at last.
    if (curPackage)
        Analytics::Track("KeyEventTrigger",
                         {{"event_id", curPackage->getCurChannel().id}, {"event_duration", time / 60}});
}

void KeyEventMgr::OnFrame() {
    // There are at most five checks, ten unscaled seconds apart, so a paused game doesn't hold
    // them up. A check uses up a try whatever the state is.
    if (checkTime == 0 || !checkAuth) return;
    checkCD -= Clock::UnscaledFrameTime();
    if (checkCD > 0) return;
    checkCD = betweenChecks;
    const int state = Preferences::GetInt(adultKey, -1);
    checkTime--;
    if (state == 0) checkAuth = false;
    // Only a stored 1 is waiting to be reported. A missing key reads as -1 and leaves the
    // remaining tries for later.
    if (state != 1) return;
    Log::Write(Format("实名认证进入轮训打点: {}", 5 - checkTime));
    KeyEvents(adultEvent, 0, -1);
}
