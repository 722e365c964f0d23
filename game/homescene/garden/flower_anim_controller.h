#pragma once
#include "game/core/effects/skeleton_anim_controller.h"

// How a flower moves. Its animations are named after its look.
class FlowerAnimController : public SkeletonAnimController {
public:
    // Breathing or swaying, by chance; each is followed by another.
    void DoIdleAnim(const std::string& name) { PlayIdle(name, false); }
    void DoIdleAnimLoop(const std::string& name) { PlayIdle(name, true); }
    void DoGrowUpAnim(const std::string& name) { DoAnimation(name + "_growUp", false); }
    bool DoClickAnim();  // false while the last one goes on

private:
    void PlayIdle(const std::string& name, bool loop);
    void AnimComplete(int track, const std::string& animation) override;

    std::string curFlowerName;
    bool click = false;
};
