#pragma once
#include "engine/scene/component.h"

// One of two alike layers that pass by to the left, one after the other: a crowd, a river, clouds.
class EndlessStrip : public Component {
public:
    float width = 0;
    float checkPos = 0;  // further left than this, it has passed and queues up again

private:
    void OnFrame() override;

    FIELDS(width, checkPos)
};
