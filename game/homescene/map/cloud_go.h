#pragma once
#include "engine/scene/component.h"

// A cloud that drifts to the left over the house, and comes in again from the right.
class CloudGo : public Component {
    void OnFrame() override;

    float speed = 1;  // units a frame
    FIELDS(speed)
};
