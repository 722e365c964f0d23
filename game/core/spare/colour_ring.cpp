#include "game/core/spare/colour_ring.h"

#include <algorithm>
#include <cmath>

#include "engine/core/random.h"

namespace Fun {

// The ring's six stretches are the six ways to deal the three levels out to the channels.
Colour GetRandomColor(float alpha, float colorMin, float colorMax) {
    return GetLineColor(GetLineColorSeed(colorMin, colorMax), alpha, 0, colorMin, colorMax);
}

float GetLineColorSeed(float colorMin, float colorMax) {
    return Random::Range(0.f, 6 * (colorMax - colorMin));
}

Colour GetLineColor(float colorSeed, float alpha, float step, float colorMin, float colorMax) {
    const float place = colorMax > colorMin ? (colorSeed + step) / (colorMax - colorMin) : 0;
    const auto channel = [&](float strongestAt) {
        const float away = std::abs(std::remainder(place - strongestAt, 6.f));
        return Lerp(colorMin, colorMax, std::clamp(2 - away, 0.f, 1.f));
    };
    return {channel(0), channel(2), channel(4), alpha};
}

}  // namespace Fun
