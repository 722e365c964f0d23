#pragma once
#include "engine/core/clock.h"
#include "engine/scene/node.h"
#include "game/core/tools/vec3.h"

namespace MotionSpace {

// Something that turns without end, such as rays behind a prize.
class SelfRotate : public Component {
    void OnCreate() override { _target = node; }
    void OnFrame() override {
        _target->SetRotation(_target->Rotation() + rotateSpeed.z * Clock::FrameTime());
    }

    Ref<Node> _target;
    Vec3 rotateSpeed;  // degrees a second, counter-clockwise; scenes are flat, so only z counts
    FIELDS(rotateSpeed)
};

}  // namespace MotionSpace
