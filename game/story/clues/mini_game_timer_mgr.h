#pragma once
#include <functional>

#include "game/core/tools/screen_singleton.h"

// The clue scene's clock: it puts steps off, and can count a level down in whole seconds.
class MiniGameTimerMgr : public ScreenSingleton<MiniGameTimerMgr> {
public:
    void Delay(float seconds,
               std::function<void()> callback);  // at once below a millisecond; nothing cancels it

    void StartLevelCountDown(int seconds, std::function<void(int)> step, std::function<void()> finish);
    void Pasue(bool on) { isPaused = on; }
    void ResetLevelCountDonw();
    void AddTime(int seconds) { levelTime += seconds; }
    void RemoveTime(int seconds);  // it never ends the level

private:
    void OnFrame() override;

    bool isInit = false, isPaused = false;
    int levelTime = 0;
    float timer = 0;  // since the last whole second
    std::function<void(int)> stepCallBack;
    std::function<void()> finsihCallBack;
};
