#pragma once
#include "game/level/play/pan_zoom.h"

// The fingers on a story's picture. A tap goes to the level; a hunt's picture also moves and zooms between
// the bars, where the level allows it.
class Game4FingerController : public PanZoom {
public:
    static inline Ref<Game4FingerController> instance;

    void SetUpFingerInit(float basePixelWidth);  // the opening zoom; after it the picture can be moved
    void SpendTap() {
        tapSpent = true;
    }  // the finger that is down has made a long press; lifting it is no tap
    Rect Window() const override;  // what the bars leave free

private:
    void OnCreate() override;
    void OnStart() override;
    bool TakesTaps() const override { return true; }  // also on a picture that lies still
    void OnTap(const Gesture& gesture) override;
    Vec2 ClampAt(Vec2 position, float zoom) const override;

    Ref<Node> middleAreaRT;
    Vec2 pictureMiddle;  // from the pivot: tall phones show a strip above the picture
    bool tapSpent = false;

    FIELDS_WITH(PanZoom, middleAreaRT)
};
