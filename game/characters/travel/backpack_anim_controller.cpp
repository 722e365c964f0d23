/*
 * Plays the backpack figure's animations, and keeps one callback for the end of the offer
 * animation.
 */
#include "game/characters/travel/backpack_anim_controller.h"

#include <utility>

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

static constexpr const char* offerAnimation = "animation2";

void TravelingbackpackAnimController::Init() {
    // A later OnEnable stops here, so it doesn't throw a running animation back to idle.
    if (std::exchange(isInit, true)) return;
    if (!mySkg) mySkg = node->Get<Skeleton>();
    DoIdle();
}

void TravelingbackpackAnimController::DoMission(std::function<void()> callback) {
    missionAction = std::move(callback);
    DoAnimation(offerAnimation, false);
}

void TravelingbackpackAnimController::AnimComplete(int, const std::string& animation) {
    if (animation != offerAnimation) return;
    // Emptied before the call, so the action may start a new DoMission without losing that
    // callback.
    if (const auto action = std::exchange(missionAction, {})) action();
}
