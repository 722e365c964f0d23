/*
 * Draws a value towards a target like a spring damped just enough not to swing; the caller keeps
 * `velocity` from one call to the next.
 */
#include "engine/motion/smooth_damp.h"

float SmoothDamp(float from, float to, float& velocity, float smoothing, float time) {
    if (time <= 0) return from;
    // `smoothing` is a divisor and must be above zero.
    const float rate = 2 / smoothing, x = rate * time;
    // Comes close to e to the power of -x: about 0.368 for x = 1.
    const float left = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float way = from - to, pull = (velocity + rate * way) * time;
    velocity = (velocity - rate * pull) * left;
    return to + (way + pull) * left;
}

Vec2 SmoothDamp(Vec2 from, Vec2 to, Vec2& velocity, float smoothing, float time) {
    return {SmoothDamp(from.x, to.x, velocity.x, smoothing, time),
            SmoothDamp(from.y, to.y, velocity.y, smoothing, time)};
}
