#pragma once
#include "engine/core/clock.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class CertifictionPanel;

// The law for minors: who hasn't shown to be an adult may play from 20:00 to 21:00 on Fridays, weekends and
// holidays. It asks who plays, and ends the game for minors when their hour is over.
class AntiAddictionMgr : public Component {
public:
    static inline Ref<AntiAddictionMgr> instance;  // the first one

    static bool IsPlayHour(const DateTime& time);  // on whatever day
    static bool IsPlayDay(const DateTime& time);

    static void SetSystemSwitch(int value);   // 1: the rules apply
    static void SetHolidaySwitch(int value);  // 0: minors never play
    static inline int holidaySwitch = 1;

    void CheckCertifiction();  // asks who plays, unless that is known

private:
    void OnCreate() override;
    void OnFrame() override;
    void ReadConfig(const DateTime& time);
    void showCertification();
    void GuessNetwork(float passed);
    void EndPlayHour(float passed);

    Template cetifictionPrefeb;
    Ref<CertifictionPanel> certifiction;
    bool holiday = false;       // minors may play now ...
    float endCheck = 0;         // ... for so many seconds
    bool selfCheckFCM = false;  // nobody has told yet which advert brought the player
    float waitFCMSec = 6;
    double lastLook = 0;

    FIELDS(cetifictionPrefeb)
};
