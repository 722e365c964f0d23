#pragma once
#include "engine/core/geometry.h"
#include "engine/scene/component.h"

struct Gesture;

// How far a picture may be moved and still cover its window; along a side that is too short it stays in the
// middle.
struct MapBound {
    Vec2 levelDefaultSize;  // of the picture, unscaled

    void CheckTwoFingersScale(Node& target, const Node& viewport) const {
        CheckSingleSlide(target, viewport, {});
    }
    void CheckSingleSlide(Node& target, const Node& viewport, Vec2 by) const;
};

// The fingers on a clue level's picture, where no item takes them. Its node is the room between the bars, and
// needs a GestureArea.
class HanderMgr : public Component {
public:
    float minScale = 1, maxScale = 2;

    void Init(float scaleInit, float width, Ref<Node> target, bool isClose);
    void UnInit();
    void InitGesture() { hasGestures = true; }
    void UnInitGesture() { hasGestures = false; }

private:
    void OnCreate() override;
    void OnPan(const Gesture& gesture);
    void OnPinch(const Gesture& gesture);
    void Zoom(float to);

    Ref<Node> Target;
    Ref<Node> seen;  // holds the picture, and is as large as what shows of it
    MapBound mapBound;
    Vec2 picture;  // its size; the node from the server may be smaller than what it holds
    bool hasGestures = false;
    float curZoomFactor = 1, currentZoomVelocity = 0;
    float zoomSpeed = 0.8f;
    FIELDS(zoomSpeed, seen)
};
