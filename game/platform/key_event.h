#pragma once
#include <map>
#include <optional>
#include <string>

#include "game/core/json.h"

// One rule about players: "has watched 3 videos". It is reported when a measured value fits.
struct KeyEvent {
    std::string eventname, eventoperators;  // = > < >= <=
    float eventnum = 0;
    int limit_num = -1;  // otherwise only the report with this count is looked at, as an average

    static std::optional<KeyEvent> Read(const Json& entry);
    bool KeyEventsJudge(float value) const;
    void BaseEventTrigger() const;
};

// The rules for players whom one advert network brought.
struct EventChannel {
    int id = 0;
    int eventHourTime = 0;  // hours since the installation, counted anew every day
    std::map<std::string, KeyEvent> events;

    static EventChannel Read(const Json& entry);
};
