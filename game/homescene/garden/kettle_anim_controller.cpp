/*
 * Drives the can's round by two chains: the end of one animation starts the next, and each arrival
 * starts the next leg. InitInfo has to fill the queue before DoSlope sets it going.
 */
#include "game/homescene/garden/kettle_anim_controller.h"

#include <utility>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void KettleAnimController::InitInfo(const std::vector<Vec2>& points, std::function<void()> atEnd) {
    queueVec.assign(points.begin(), points.end());
    action = std::move(atEnd);
    isUnderWay = false;
}

void KettleAnimController::DoIdle() { DoAnimation("kettle_idle", true); }
void KettleAnimController::DoSlope() { DoAnimation("kettle_slope", false); }

void KettleAnimController::AnimComplete(int, const std::string& animation) {
    // The first pouring plays once, and its end starts the moves. After that it repeats, and
    // isUnderWay keeps the end of a repeat from starting them again.
    if (animation == "kettle_slope") {
        DoAnimation("kettle_loop", false);
    } else if (animation == "kettle_loop" && !std::exchange(isUnderWay, true)) {
        DoAnimation("kettle_loop", true);
        MoveOn(flyTime);
    }
}

void KettleAnimController::MoveOn(float seconds) {
    if (queueVec.empty()) {
        DoIdle();
        // Emptied before the call, so it runs once and may itself prepare a new round.
        if (const auto atEnd = std::exchange(action, {})) atEnd();
        return;
    }
    MoveAnchored(node, queueVec.front(), seconds).SetEase(Ease::InOutSine).OnComplete([this] { Arrive(); });
}

void KettleAnimController::Arrive() {
    queueVec.pop_front();
    // One point left means that the last leg begins. Of three points, this comes on reaching the
    // second; with a single point it doesn't come at all.
    if (queueVec.size() == 1) DoAnimation("kettle_back", false);
    MoveOn(EndFlyTime);
}
