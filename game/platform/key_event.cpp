/*
 * Reads the rules for reporting players from JSON and tests measured values against them.
 * EventChannel::Read collects the rules of one network through KeyEvent::Read; KeyEventsJudge then
 * compares a value and BaseEventTrigger reports the rule.
 */
#include "game/platform/key_event.h"

#include "engine/core/log.h"
#include "game/core/analytics.h"

std::optional<KeyEvent> KeyEvent::Read(const Json& entry) {
    // All four fields must be there; one that is missing or null makes the whole rule void.
    for (const char* name : {"eventname", "eventoperators", "eventnum", "limit_num"})
        if (ValueIn(entry, name).is_null()) return {};
    return KeyEvent{TextIn(entry, "eventname"), TextIn(entry, "eventoperators"),
                    static_cast<float>(NumberIn(entry, "eventnum")), IntIn(entry, "limit_num")};
}

bool KeyEvent::KeyEventsJudge(float value) const {
    // Compares floats exactly, so an average such as 10 / 4 = 2.5 fits only a rule with just that
    // number.
    if (eventoperators == "=") return value == eventnum;
    if (eventoperators == ">") return value > eventnum;
    if (eventoperators == "<") return value < eventnum;
    if (eventoperators == ">=") return value >= eventnum;
    if (eventoperators == "<=") return value <= eventnum;
    // An operator that isn't known never fits, so its rule can't fire.
    Log::Write("[KeyEvents]:出现未知运算符，请检查配表");
    return false;
}

void KeyEvent::BaseEventTrigger() const {
    Analytics::Track(
        "BaseEventTrigger",
        {{"event_name", eventname}, {"event_operators", eventoperators}, {"event_num", eventnum}});
}

EventChannel EventChannel::Read(const Json& entry) {
    EventChannel channel{IntIn(entry, "id"), IntIn(entry, "eventHourTime"), {}};
    for (const Json& item : ListIn(entry, "events"))
        if (const auto rule = KeyEvent::Read(item))
            channel.events.emplace(rule->eventname, *rule);
        else
            Log::Warn("key event skipped: " + JsonText(item));
    return channel;
}
