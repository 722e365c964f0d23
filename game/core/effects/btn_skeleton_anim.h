#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/scene/component.h"

class Skeleton;

// One animation of a button. A scene writes [1, wake, no, 2]: track, name, whether it loops, what follows.
struct animationCellData {
    int trackIndex = 0;  // each has a track of its own
    std::string animationName;
    bool Loop = false;
    int nextTargetAnimIndex = -1;  // the track of the one that follows; -1: none
};
PLAIN_FIELD(animationCellData, "an animation: [1, wake, no, 2]");

struct MySkeletonAnimtionCell {
    animationCellData cellData;
};

// A button's animations by track and by name.
class MySkeletonAnimations {
public:
    void CreateAnimationCell(const animationCellData& data);
    const MySkeletonAnimtionCell* getCurAnim(const std::string& animName) const;  // none for a stranger
    const MySkeletonAnimtionCell* getCurAnim(int tranckIndex) const;

private:
    std::map<int, MySkeletonAnimtionCell> animations_trackIndex;
    std::map<std::string, MySkeletonAnimtionCell> animations_name;
};

// A button that is a figure: the scene lists its animations, and which leads into which.
class BtnSkeletonAnim : public Component {
public:
    void PlayAnimation(const std::string& animationName);

private:
    void OnCreate() override;
    void AnimComplete(int track, const std::string& animation);
    void Play(const MySkeletonAnimtionCell* cell, const std::string& asked);

    Ref<Skeleton> MySkg;
    MySkeletonAnimations MyAnimation;
    std::vector<animationCellData> datas;
    FIELDS(datas)
    CALLS(PlayAnimation)
};
