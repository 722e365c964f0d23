#pragma once
#include <optional>
#include <string>

#include "engine/core/clock.h"
#include "engine/scene/component.h"
#include "game/platform/reports/key_event.h"

// Tells analytics when a player does what the advert network that brought them is paid for. Each rule fires
// once an installation, and one more event follows when all of them have.
class KeyEventMgr : public Component {
public:
    static inline Ref<KeyEventMgr> instance;  // the newest one

    // A measured value; `dividenum` is how many make it up, or -1. Nothing happens without rules.
    static void KeyEvents(const std::string& eventName, float num, int dividenum);
    static void ReceiveTracker(const std::string& tracker);  // who brought the player
    static std::string getTracker();

    void loadKeyEvent();
    void JsonDecoder(const std::string& content);
    void setReqTime(const DateTime& dateTime) { regtime = dateTime; }  // when the game was installed

    static bool eventTriggered(const std::string& name);
    static std::string getTriggeredEvent();  // "|ret_1|reward_num"
    static int getEventTrigerCount();

    void KeyEventTrigger() const;  // all rules have fired
    void logEvent() const { KeyEventTrigger(); }

private:
    void OnCreate() override;
    void OnFrame() override;
    void Test(const std::string& name, float value, int count);
    void Fired(const std::string& name) const;
    static void setEventTriggered(const std::string& name);
    static void setEventTrigerCount();  // one more

    std::optional<EventPackage> curPackage;
    int allEventCount = 0;
    std::optional<DateTime> regtime;
    int64_t time = 0;  // seconds from then to the last report that was looked at

    // Who proved to be an adult before the rules were there is reported a little later.
    float checkCD = 10;
    int checkTime = 5;
    bool checkAuth = true;
};
