#pragma once
#include "game/level/play/pan_zoom.h"

class EndlessElementHolder;
class GridNode;

// One finger on the endless shelves: it slides them sideways, and picks a thing.
class Game5FingerGestureController : public PanZoom {
public:
    // What was tapped last, and the chip of its kind.
    Ref<GridNode> clickedGridNode;
    Ref<EndlessElementHolder> matchingElementHolder;

    void Init();
    void SetGestureEnableState(bool on);

private:
    void OnCreate() override;
    void OnTap(const Gesture& gesture) override;
    Vec2 ClampAt(Vec2 position, float zoom) const override;

    Ref<Node> templateAreaRT;  // anchored at the screen's left edge
    FIELDS_WITH(PanZoom, templateAreaRT)
};
