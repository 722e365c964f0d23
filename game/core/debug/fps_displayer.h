#pragma once
#include "engine/scene/component.h"

class Text;

// For developers: a text that tells how many frames a second are drawn.
class FPSDisplayer : public Component {
    void OnCreate() override;
    void OnFrame() override;

    float updateInterval = 0.5f;  // seconds
    Ref<Text> fpsText;
    float timeCounter = 0;
    int frameCounter = 0;
    FIELDS(updateInterval)
};
