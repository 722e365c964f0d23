#pragma once
#include <string>

#include "engine/scene/component.h"

class Text;

// For developers: frames a second, fineness and clock, in red in the screen's upper left corner.
class FPS : public Component {
    void OnFrame() override;
    void Count();
    void ReadClock();
    void Show();

    float updateInterval = 0.5f;  // seconds
    float accum = 0;              // of each frame's own rate
    int frames = 0;
    float timeleft = 0;
    float fpsNum = 0;
    double gettimeout = 0;  // when the clock is read again
    std::string times;
    bool showFps = true;
    Ref<Text> label;  // goes with its scene, while this may stay
    FIELDS(updateInterval, showFps)
};
