/*
 * Turns a share of time from 0 to 1 into a share of the way. Eased settles both ends itself and
 * picks a curve for what lies between. Most curves are written once, as the way in, and Out and
 * InOut derive the others from them. Back and elastic curves leave the range from 0 to 1 on their
 * way.
 */
#include <numbers>

#include "engine/motion/tween.h"

namespace {

constexpr float overshoot = 1.70158f;  // a tenth beyond the goal
constexpr float pi = std::numbers::pi_v<float>;

// Below 0 until t reaches beyond / (beyond + 1), about 0.63 by default, and exactly 1 at the end.
float InBack(float t, float beyond = overshoot) { return t * t * ((beyond + 1) * t - beyond); }

// Four arcs, each half as long as the one before.
float OutBounce(float t) {
    // k is d squared, so the first arc reaches 1 just at t = 1 / d. The next begins there at 0.25
    // + 0.75, again 1, which leaves no gap.
    constexpr float k = 7.5625f, d = 2.75f;
    const auto arc = [&](float middle, float floor) { return k * (t - middle) * (t - middle) + floor; };
    if (t < 1 / d) return arc(0, 0);
    if (t < 2 / d) return arc(1.5f / d, 0.75f);
    if (t < 2.5f / d) return arc(2.25f / d, 0.9375f);
    return arc(2.625f / d, 0.984375f);
}

float OutElastic(float t) {
    constexpr float period = 0.3f;
    // Starts at 0, as the sine is -1 there. At the end a swing of up to 0.001 is left, which Eased
    // cuts off.
    return std::exp2(-10 * t) * std::sin((t - period / 4) * 2 * pi / period) + 1;
}

// The way out is the way in, turned round; in-out is one half of each.
template <class In>
float Out(In in, float t) {
    // For quad at 0.25: 1 - 0.75 * 0.75 = 0.4375.
    return 1 - in(1 - t);
}
template <class In>
float InOut(In in, float t) {
    // For quad, 0.25 gives 0.125 and 0.75 gives 0.875. The halves meet at 0.5 because each way in
    // ends at 1.
    return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

float Eased(Ease ease, float t) {
    // Also keeps circ from taking the root of a negative number, and hides that expo begins at
    // 2^-10 instead of 0.
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    const auto sine = [](float x) { return 1 - std::cos(x * pi / 2); };
    const auto quad = [](float x) { return x * x; };
    const auto cubic = [](float x) { return x * x * x; };
    const auto quint = [](float x) { return x * x * x * x * x; };
    const auto back = [](float x) { return InBack(x); };
    // InOut halves the dip, so a larger value is needed to keep it at about a tenth.
    const auto wideBack = [](float x) { return InBack(x, overshoot * 1.525f); };
    const auto circ = [](float x) { return 1 - std::sqrt(1 - x * x); };
    const auto expo = [](float x) { return std::exp2(10 * (x - 1)); };
    switch (ease) {
        case Ease::Linear:
            return t;
        case Ease::InSine:
            return sine(t);
        case Ease::OutSine:
            return Out(sine, t);
        case Ease::InOutSine:
            return InOut(sine, t);
        case Ease::InQuad:
            return quad(t);
        case Ease::OutQuad:
            return Out(quad, t);
        case Ease::InOutQuad:
            return InOut(quad, t);
        case Ease::InCubic:
            return cubic(t);
        case Ease::OutCubic:
            return Out(cubic, t);
        case Ease::InOutCubic:
            return InOut(cubic, t);
        case Ease::InQuint:
            return quint(t);
        case Ease::OutQuint:
            return Out(quint, t);
        case Ease::InOutQuint:
            return InOut(quint, t);
        case Ease::InBack:
            return back(t);
        case Ease::OutBack:
            return Out(back, t);
        case Ease::InOutBack:
            return InOut(wideBack, t);
        case Ease::InCirc:
            return circ(t);
        case Ease::OutCirc:
            return Out(circ, t);
        case Ease::InExpo:
            return expo(t);
        case Ease::OutExpo:
            return Out(expo, t);
        case Ease::OutElastic:
            return OutElastic(t);
        case Ease::OutBounce:
            return OutBounce(t);
    }
    return t;
}
