#pragma once
#include "engine/scene/component.h"

class HeartProgressBubble;

// A small heart that flies from a friend into the large one.
class miniHeart : public Component {
public:
    void Init(const Ref<Node>& parent, Ref<HeartProgressBubble> bubble);
};
