#pragma once
#include "game/level/play/pan_zoom.h"

// The fingers on a find-items picture: they move and zoom it between the two bars. Taps go to the level.
class Game1FingerController : public PanZoom {
public:
    static inline Ref<Game1FingerController> instance;

    float coverScale = 1;    // the smallest zoom that leaves nothing of the window empty: a level opens so
    Ref<Node> above, below;  // the bars

    // The picture has this size and lies where it should.
    void SetUp(Vec2 size);
    Rect Window() const override;  // what the bars leave free

private:
    void OnCreate() override;
    void OnTap(const Gesture& gesture) override;

    FIELDS_WITH(PanZoom, above, below)
};
