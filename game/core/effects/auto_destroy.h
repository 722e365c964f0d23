#pragma once
#include "engine/scene/component.h"

class ClipPlayer;

// A notice that closes by itself after a while.
class AutoDestroy : public Component {
    void OnCreate() override;
    void OnFrame() override;

    float durationTime = 3;  // seconds
    float timer = 0;
    Ref<ClipPlayer> selfAnim;  // plays its way out, if it has one
    FIELDS(durationTime)
};
