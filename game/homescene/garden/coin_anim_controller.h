#pragma once
#include "game/core/effects/skeleton_anim_controller.h"

// How a coin in the garden looks: plain, or made richer by the bee.
class CoinAnimController : public SkeletonAnimController {
public:
    void DoIdleAnim() { DoAnimation("coin_idle", true); }
    void DoIdleAnim2() { DoAnimation("coin_idle_2", true); }
    void DoLvUpAnim() { DoAnimation("coin_upgrade", false); }

private:
    void AnimComplete(int, const std::string& animation) override {
        if (animation == "coin_upgrade") DoIdleAnim2();
    }
};
