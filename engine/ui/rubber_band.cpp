/*
 * Converts between a drag past the end and the smaller shift shown for it, each axis alone.
 */
#include "engine/ui/rubber_band.h"

#include <algorithm>
#include <cmath>

static float Tighten(float past, float most, float stiffness) {
    return most <= 0 ? 0 : std::copysign(most * (1 - 1 / (std::abs(past) * stiffness / most + 1)), past);
}

// Undoes Tighten: with most 200 and stiffness 0.5, 100 shows as 40, and 40 gives 100. The cap at
// 0.95 keeps the divisor above zero.
static float Loosen(float shown, float most, float stiffness) {
    const float share = most <= 0 ? 0 : std::min(std::abs(shown) / most, 0.95f);
    return std::copysign(most / stiffness * (1 / (1 - share) - 1), shown);
}

Vec2 RubberBand::Tight(Vec2 past) const {
    return {Tighten(past.x, most.x, stiffness), Tighten(past.y, most.y, stiffness)};
}

Vec2 RubberBand::Loose(Vec2 shown) const {
    return {Loosen(shown.x, most.x, stiffness), Loosen(shown.y, most.y, stiffness)};
}
