#pragma once
#include "engine/core/geometry.h"

// One step of `time` seconds of a critically damped spring that takes about `smoothing` seconds to arrive.
// `velocity` is its state.
float SmoothDamp(float from, float to, float& velocity, float smoothing, float time);
Vec2 SmoothDamp(Vec2 from, Vec2 to, Vec2& velocity, float smoothing, float time);
