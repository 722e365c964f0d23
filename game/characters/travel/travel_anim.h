#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

class Skeleton;

// The departure: the travellers float away in a balloon. Afterwards it removes its parent.
class TravelAnim : public Component {
public:
    void Init(const std::vector<int>& participants);

private:
    void AnimComplete(int track, const std::string& animation);

    Ref<Skeleton> skg;
    std::vector<std::string> animName;  // for friend 1, 2, 3; for 1 and 2, 1 and 3, 2 and 3; for all
    FIELDS(skg, animName)
};
