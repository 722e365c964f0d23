#pragma once
#include "engine/scene/component.h"

// The pulse of a present that waits to be taken.
class LoadingAnim : public Component {
public:
    void DoAnim();
    void KillAnim();

private:
    float curScale = 1, scaleAmount = 1.05f;
    float speed = 0.5f;  // seconds each way

    FIELDS(curScale, scaleAmount, speed)
};
