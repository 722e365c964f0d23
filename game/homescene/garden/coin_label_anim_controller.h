#pragma once
#include "game/core/effects/skeleton_anim_controller.h"

// The coin on the home screen's counter, which jumps when the purse changes.
class CoinLabelAnimController : public SkeletonAnimController {
public:
    void DoCollectAnim() { DoAnimation("coin_up", false); }

private:
    void AnimComplete(int, const std::string& animation) override {
        if (animation == "coin_up") DoAnimation("coin_idle", true);
    }
};
