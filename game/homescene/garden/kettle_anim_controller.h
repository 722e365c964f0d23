#pragma once
#include <deque>
#include <functional>
#include <vector>

#include "engine/core/geometry.h"
#include "game/core/effects/skeleton_anim_controller.h"

// The can's round: it tilts, pours its way from point to point, and rights itself on the last leg.
class KettleAnimController : public SkeletonAnimController {
public:
    void InitInfo(const std::vector<Vec2>& points, std::function<void()> action);  // runs at the last point
    void DoSlope();                                                                // and off it goes
    void DoIdle();

private:
    void OnStart() override { DoIdle(); }
    void AnimComplete(int track, const std::string& animation) override;
    void MoveOn(float seconds);
    void Arrive();

    float flyTime = 2, EndFlyTime = 2;  // the first leg, and each further one
    FIELDS_WITH(SkeletonAnimController, flyTime, EndFlyTime)

    std::deque<Vec2> queueVec;
    std::function<void()> action;
    bool isUnderWay = false;
};
