#pragma once
#include "engine/scene/fields.h"

// What a designer writes for a place, a turn or a scale alike. Scenes are flat: places and scales use x and
// y, turns use z.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    Vec2 Flat() const { return {x, y}; }
};
PLAIN_FIELD(Vec3, "two or three numbers: x,y,z");
