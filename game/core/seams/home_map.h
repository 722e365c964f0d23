#pragma once
#include "game/core/tools/screen_singleton.h"

// The garden below the rooms. None until its page has shown.
class HomeGarden : public ScreenSingleton<HomeGarden> {
public:
    int gardenLevel = 0;              // 0: not opened yet
    Ref<Node> huapaiObj, huapaiSign;  // the wooden sign that opens it

    virtual void InitCoinProduction() = 0;  // once for each visit of the home screen
    virtual void InitGarden() = 0;          // whenever its page opens
    virtual void PlayBeeTween() = 0;
    virtual void PauseBeeTween() = 0;
    virtual void ResetScaleAndPos() = 0;
    virtual void SetLevelTextAnimState(bool on) = 0;
};
