#pragma once
#include "engine/draw/graphic.h"

// The shadow that pieces on the board throw onto the empty cells beside them. It fills the board's node.
class BoardShade : public Graphic {
public:
    void Draw(Painter& painter) override;
};
