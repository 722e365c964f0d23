#pragma once
#include <optional>
#include <string>

#include "engine/core/clock.h"
#include "game/core/screen_singleton.h"
#include "game/platform/key_event.h"

// Tells analytics when a player does what the advert network that brought them is paid for. Each rule fires
// once an installation, and one more event follows when all of them have.
class KeyEventMgr : public ScreenSingleton<KeyEventMgr> {
public:
    // A measured value; `dividenum` is how many make it up, or -1. Nothing happens without rules.
    static void KeyEvents(const std::string& eventName, float num, int dividenum);
    static void ReceiveTracker(const std::string& tracker);  // who brought the player

    void loadKeyEvent();
    void JsonDecoder(const std::string& content);
    void setReqTime(const DateTime& time) { regtime = time; }  // when the game was installed

    static bool eventTriggered(const std::string& name);

private:
    void OnCreate() override;
    void OnFrame() override;
    void Test(const std::string& name, float value, int count);
    void Fire(const KeyEvent& rule, int minutes);

    std::optional<EventChannel> rules;
    std::optional<DateTime> regtime;

    // Who proved to be an adult before the rules were there is reported a little later.
    float checkCD = 10;
    int checkTime = 5;
    bool checkAuth = true;

    CALLS(loadKeyEvent)
};
