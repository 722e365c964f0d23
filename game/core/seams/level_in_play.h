#pragma once
#include "game/core/tools/screen_singleton.h"

// The running level, as the bars, buttons and panels around it need it. None while the home screen is up.
class LevelInPlay : public ScreenSingleton<LevelInPlay> {
public:
    bool countDown = false;   // the level's clock runs; off while a video is on its way
    float startTime = 0;      // seconds since the app started
    std::string findedItems;  // what was found so far, as analytics tells it

    virtual int CheckStars() = 0;
    virtual void RestartLevel() = 0;

    // The props' effects, where the mode has them. False: it would bring nothing now, and isn't spent.
    virtual void OnClickFindTool() {}  // hint
    virtual bool ScanItemClick() { return false; }
    virtual void addTime() {}
    virtual bool HideDark() { return false; }  // a candle: the dark goes for a while

    // What the player has paid for is still at work: no video covers it.
    virtual bool IsUsingProp() const { return false; }

    virtual void SetUIEnabled(bool /*on*/) {}  // taps on the picture
    virtual void ShowHintBubble() {}
    virtual void SetTemplateProgressBarPosition() {}  // the top bar has found its place

protected:
    void OnCreate() override;
};
