#pragma once
#include <vector>

#include "game/core/tools/screen_singleton.h"

struct Gesture;

// Hands the map's taps, and each step of a finger that slides over it, to what lies there in the garden. The
// sign, the bee and the can are buttons instead: a passing finger opens no dialog.
class GardenClickManager : public ScreenSingleton<GardenClickManager> {
public:
    void Add(Ref<Node> clickable);       // once, until it is destroyed
    bool OnTap(const Gesture& gesture);  // all that it hits react; false when there is none

private:
    std::vector<Ref<Node>> allClickableObjs;
};

// Puts its node's rectangle among the garden's clickable ones.
class GardenHitBox : public Component {
    void OnStart() override;
};
