#pragma once
#include <vector>

#include "engine/scene/component.h"

class DecorateHitBox;
struct Gesture;

// A room under the player's finger: finds the piece in front, and offers its styles. Its node has the room's
// name.
class RoomClickManager : public Component {
public:
    std::vector<Ref<DecorateHitBox>> allClickableObjs;  // they join when they start

    bool OnTap(const Gesture& gesture);  // is a piece there? It is remembered for the next call
    void ShowOrHideLevelUp(bool show);   // a closed room tells what it wants instead
    void OnUnLockRoomClick();

private:
    Ref<DecorateHitBox> currentSource;
};
