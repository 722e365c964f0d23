#pragma once
#include "engine/core/geometry.h"

// Colours of full strength: one channel at `colorMin`, one at `colorMax`, the third between them. They form
// a ring, from red over green and blue back to red.
namespace Fun {

Colour GetRandomColor(float alpha, float colorMin, float colorMax);
float GetLineColorSeed(float colorMin, float colorMax);  // any place on the ring
Colour GetLineColor(float colorSeed, float alpha, float step, float colorMin, float colorMax);  // further on

}  // namespace Fun
