#pragma once
#include <string>

#include "engine/scene/component.h"

class Skeleton;

// What makes a figure act: characters, the garden's coins and flowers, the travel bag derive from it.
class SkeletonAnimController : public Component {
public:
    virtual void InitAnim(const std::string& path);  // another figure in this one's place
    void DoAnimation(const std::string& animName, bool loop);

protected:
    void OnCreate() override;
    virtual void AnimComplete(int /*track*/, const std::string& /*animation*/) {}  // at the end of every loop

    Ref<Skeleton> mySkg;  // on the same node unless set
    FIELDS(mySkg)
};
