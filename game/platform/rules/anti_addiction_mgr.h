#pragma once
#include <string>

#include "engine/core/clock.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class CertifictionPanel;

// The law for minors: who hasn't shown to be an adult may play from 20:00 to 21:00 on Fridays, weekends and
// holidays. It asks who plays, and ends the game for minors when their hour is over.
class AntiAddictionMgr : public Component {
public:
    static inline Ref<AntiAddictionMgr> instance;  // the first one

    static void SetSystemSwitch(int value);   // 1: the rules apply
    static void SetHolidaySwitch(int value);  // 0: minors never play
    static inline int holidaySwitch = 1;

    void CheckCertifiction();  // asks who plays, unless that is known
    // Where that time lies to the minors' hour; and unless it is only a look at the clock, what follows.
    void TimeSpan(const std::string& timeStr, bool timerLoop);

private:
    void OnCreate() override;
    void OnFrame() override;
    void ReadConfig(const DateTime& time);
    void showCertification();
    void GuessNetwork();
    void EndPlayHour();

    Template cetifictionPrefeb;
    Ref<CertifictionPanel> certifiction;
    bool getTimeSpan = false;   // it is that hour, on whatever day
    bool holiday = false;       // minors may play now
    bool selfCheckFCM = false;  // nobody has told yet which advert brought the player

    // Moments in seconds since the app started, which go on in the background. Taking each frame off a
    // countdown would be seconds off after an hour.
    double beginCheck = 0, endCheck = 0;
    double waitFCMSec = 0;

    FIELDS(cetifictionPrefeb)
};
