#pragma once
#include "engine/scene/node.h"

// Something that is gone after a moment, such as a burst of stars.
class SelfDestroy : public Component {
    void OnCreate() override { node->DestroyAfter(lifeTime); }

    float lifeTime = 1;  // seconds
    FIELDS(lifeTime)
};
