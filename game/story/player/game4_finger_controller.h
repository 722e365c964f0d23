#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

struct Gesture;

// Fingers on a story's picture. A tap goes to the level; where the level allows it, one finger pans and two
// zoom, and the picture springs back into its bounds.
class Game4FingerController : public Component {
public:
    static inline Ref<Game4FingerController> instance;

    bool isTapEnabled = true, isMoveEnabled = true, isZoomEnabled = true;

    void SetUpFingerInit(float basePixelWidth);  // the opening zoom; after it the picture can be moved
    void SpendTap() {
        tapSpent = true;
    }  // the finger that is down has made a long press; lifting it is no tap
    Vec2 ClampPosition(Vec2 position) const;

    static Rect RectTransformToScreenSpace(const Node& rt);  // world units
    static bool RectContains(const Rect& rect, const Rect& inside);
    static bool IsRtInsideScreen(const Node& rt);  // between the bars

private:
    void OnCreate() override;
    void TapGestureCallback(const Gesture& gesture);
    void SingleFingerPanGestureCallback(const Gesture& gesture);
    void ScaleGestureCallback(const Gesture& gesture);
    bool MayMove() const;
    void SpringBack();

    static constexpr float mapWidth = 2048, zoomSpeed = 1;

    Ref<Node> targetPivot;
    bool hasZoomedIn = false, tapSpent = false;
    float restingHeight = 0;
    Vec2 curPosition;
    float curZoomFactor = 1, minScale = 0, maxScale = 1;  // canvas units for one pixel of the picture
    float targetZoomScale = 0, currentZoomVelocity = 0;
    Tween spring;

    FIELDS(targetPivot)
};
