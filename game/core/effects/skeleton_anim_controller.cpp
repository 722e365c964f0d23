/*
 * Finds the figure on its own node, passes data and animation names on to it and listens for its
 * completed animations.
 */
#include "game/core/effects/skeleton_anim_controller.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

void SkeletonAnimController::OnCreate() {
    if (!mySkg) mySkg = node->Get<Skeleton>();
    // Being virtual, AnimComplete reaches a derived class's override from here.
    if (mySkg) mySkg->onComplete.Add(this, &SkeletonAnimController::AnimComplete);
}

void SkeletonAnimController::InitAnim(const std::string& path) {
    if (!mySkg) mySkg = node->Get<Skeleton>();  // a figure may be set up before it shows
    mySkg->SetData(path);
}

void SkeletonAnimController::DoAnimation(const std::string& animName, bool loop) {
    mySkg->Play(animName, loop);
}
