#pragma once
#include "engine/core/geometry.h"

// What a finger drags past its end follows ever less.
struct RubberBand {
    Vec2 most;        // that it ever shows of such a drag
    float stiffness;  // how much of the drag it follows at first

    Vec2 Tight(Vec2 past) const;   // what shows of a drag past the end
    Vec2 Loose(Vec2 shown) const;  // the drag of which so much shows
};
