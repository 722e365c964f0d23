#pragma once
#include "game/core/effects/skeleton_anim_controller.h"

// Sends the light of a dark level along one of its three paths after the other, by chance and without end.
class SearchLightAnimController : public SkeletonAnimController {
    void OnStart() override { Wander(); }
    void AnimComplete(int, const std::string&) override { Wander(); }
    void Wander();
};
