/*
 * Reads rules about players from JSON and tests measured values against them. An EventChannel
 * collects its KeyEvents by name; a caller looks one up with getEvent and hands the value to
 * checkCanReport, which also sends the event when the rule fits.
 */
#include "game/platform/reports/key_event.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/phone/tracking.h"

// A name that is there but holds null counts as missing.
static bool HasAll(const Json& entry, std::initializer_list<const char*> names) {
    return std::ranges::none_of(names, [&](const char* name) { return ValueIn(entry, name).is_null(); });
}

std::optional<KeyEvent> KeyEvent::Read(const Json& entry) {
    if (!HasAll(entry, {"eventname", "eventoperators", "eventnum", "limit_num"})) return {};
    return KeyEvent{TextIn(entry, "eventname"), TextIn(entry, "eventoperators"),
                    static_cast<float>(NumberIn(entry, "eventnum")), IntIn(entry, "limit_num")};
}

bool KeyEvent::KeyEventsJudge(float value) const {
    // Floats are compared exactly here. A count such as 3 meets "=" 3, but an average such as 10 /
    // 3 would hardly ever equal a number from the table.
    if (eventoperators == "=") return value == eventnum;
    if (eventoperators == ">") return value > eventnum;
    if (eventoperators == "<") return value < eventnum;
    if (eventoperators == ">=") return value >= eventnum;
    if (eventoperators == "<=") return value <= eventnum;
    // Any other operator, "==" included, makes a rule that never fits.
    Log::Write("[KeyEvents]:出现未知运算符，请检查配表");
    return false;
}

void KeyEvent::BaseEventTrigger() const {
    Analytics::Track("BaseEventTrigger", {{"event_name", eventname},
                                          {"event_operators", eventoperators},
                                          {"event_num", Analytics::Number(eventnum)}});
}

// Nothing is remembered here, so a second call with a fitting value reports again; KeyEventMgr
// keeps the list of what has fired.
bool KeyEvent::checkCanReport(float value) const {
    if (!KeyEventsJudge(value)) return false;
    BaseEventTrigger();
    return true;
}

std::optional<EventChannel> EventChannel::Read(const Json& entry) {
    // A missing field of the channel voids all its rules, while a faulty rule below costs only
    // itself and leaves a warning.
    if (!HasAll(entry, {"id", "eventHourTime", "events"})) return {};
    EventChannel channel{IntIn(entry, "id"), IntIn(entry, "eventHourTime"), {}};
    for (const Json& item : ListIn(entry, "events"))
        if (const auto rule = KeyEvent::Read(item))
            channel.addEvent(*rule);
        else
            Log::Warn("key event skipped: " + JsonText(item));
    return channel;
}

// The pointer leads into the map, so it is valid only as long as this channel keeps the entry.
const KeyEvent* EventChannel::getEvent(const std::string& name) const {
    const auto found = events.find(name);
    return found == events.end() ? nullptr : &found->second;
}
