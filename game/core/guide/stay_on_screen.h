#pragma once
#include "engine/scene/component.h"

// The picture of a hand that points near the screen's edge: it moves in just far enough to be seen whole.
class StayOnScreen : public Component {
    void OnCreate() override;
    void OnFrame() override;

    float largestScale = 1;  // of the parent, when that pulses
    Vec2 usualPlace;
    FIELDS(largestScale)
};
