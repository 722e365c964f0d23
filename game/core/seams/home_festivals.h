#pragma once
#include "game/core/tools/screen_singleton.h"

// The seasonal events' doors on the home screen.
class HomeFestivals : public ScreenSingleton<HomeFestivals> {
public:
    virtual void checkSignBtnShow() = 0;    // at every home start
    virtual void CheckShowDailySign() = 0;  // the calendar opens by itself, once a day
    virtual void OnClickDeepLinkAct() = 0;  // a link led into the app; deletes "ClickDeeplinkAct"
};
