#pragma once
#include "game/core/effects/skeleton_anim_controller.h"
#include "game/homescene/garden/base_elements.h"

// The garden's wooden sign: a tap opens the next level, or tells what it still wants.
class HuaPaiElements : public BaseElements {
public:
    void OpenUIDialog() override;

private:
    CALLS(OpenUIDialog)
};

// The sign as it looks while the next level can be had.
class HuapaiSignAnimController : public SkeletonAnimController {
public:
    void PlayAnim() { DoAnimation("upgrate_loop", true); }

private:
    void OnStart() override { PlayAnim(); }
};
