#pragma once
#include "engine/scene/component.h"

class Image;

// A piece of a heart that glides to its place and is gone.
class FillHeart : public Component {
    void OnFrame() override;

    Vec2 targetAncoredPos;
    Ref<Image> fillHeartImg;
    bool fly = false;
    FIELDS(targetAncoredPos, fillHeartImg, fly)
};
