#pragma once
#include "engine/draw/image.h"

// The frame around a level's picture: a sprite with borders whose empty middle, most of the screen, costs
// nothing to draw.
class PictureFrame : public Image {
public:
    void Draw(Painter& painter) override;
};
