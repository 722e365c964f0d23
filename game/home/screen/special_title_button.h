#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

// The switch above the find-items list, between the usual levels and those with questions.
class SpecialTitleButton : public Component {
public:
    void Light(bool special);

private:
    std::vector<Ref<Node>> btnArray;  // usual, special
    Sprite hightLight, darkLight;
    FIELDS(btnArray, hightLight, darkLight)
};
