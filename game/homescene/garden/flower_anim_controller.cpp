/*
 * Moves a flower by one of two idle animations of its look, drawn by chance, and by a short punch
 * of its scale at a touch. When an idle animation ends, AnimComplete draws the next one.
 */
#include "game/homescene/garden/flower_anim_controller.h"

#include <cmath>
#include <utility>

#include "engine/core/random.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void FlowerAnimController::PlayIdle(const std::string& name, bool loop) {
    curFlowerName = name;
    DoAnimation(name + (Random::Range(0, 3) == 0 ? "_idle" : "_loop"), loop);
}

void FlowerAnimController::AnimComplete(int, const std::string& animation) {
    if (animation == curFlowerName + "_idle" || animation == curFlowerName + "_loop")
        DoIdleAnimLoop(curFlowerName);
}

bool FlowerAnimController::DoClickAnim() {
    constexpr float strength = 0.15f, seconds = 0.6f;
    constexpr int vibrato = 5;
    if (std::exchange(click, true)) return false;
    // Takes the sign of the horizontal scale, so that a mirrored flower at -1 is pushed towards
    // -1.15 and grows wider, not narrower.
    const float punch = std::copysign(strength, node->Scale().x);
    PunchScale(node, {punch, punch}, seconds, vibrato).OnComplete([this] { click = false; });
    return true;
}
