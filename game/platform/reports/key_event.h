#pragma once
#include <map>
#include <optional>
#include <string>

#include "game/core/tools/json.h"

// One rule about players: "has watched 3 videos". It is reported when a measured value fits.
struct KeyEvent {
    std::string eventname, eventoperators;  // = > < >= <=
    float eventnum = 0;
    int limit_num = -1;  // otherwise only the report with this count is looked at, as an average

    static std::optional<KeyEvent> Read(const Json& entry);
    bool KeyEventsJudge(float value) const;
    void BaseEventTrigger() const;
    bool checkCanReport(float value) const;  // and if so, reports it
};

// The rules for players whom one advert network brought.
struct EventChannel {
    int id = 0;
    int eventHourTime = 0;  // hours since the installation, counted anew every day
    std::map<std::string, KeyEvent> events;

    static std::optional<EventChannel> Read(const Json& entry);
    void addEvent(const KeyEvent& e) { events.emplace(e.eventname, e); }  // the first of a name counts
    const KeyEvent* getEvent(const std::string& name) const;
};

// The rules for one app.
struct EventPackage {
    int id = 0;
    std::string packageName;
    EventChannel currentChannel;  // of the network that brought this player

    const EventChannel& getCurChannel() const { return currentChannel; }
};
