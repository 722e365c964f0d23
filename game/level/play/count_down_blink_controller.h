#pragma once
#include <vector>

#include "engine/scene/component.h"

class Image;

// The glow that pulses while a level's time runs out.
class CountDownBlinkController : public Component {
public:
    void StartBlink();
    void StopBlink();
    bool IsBlinking() const { return blinkState; }

private:
    void OnFrame() override;
    void SetBlinking(bool on);
    void SetAllBlinkImageAlpha(float alpha);
    void SetAllBlinkImageActiveState(bool state);

    std::vector<Ref<Image>> allBlinkImageArray;
    float realtimeAlpha = 0;
    float blinkTimer = 0;  // seconds since it began
    bool blinkState = false;

    FIELDS(allBlinkImageArray)
    CALLS(StartBlink, StopBlink)
};
