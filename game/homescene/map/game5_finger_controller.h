#pragma once
#include <vector>

#include "engine/input/gestures.h"
#include "engine/motion/tween.h"

class Dialogue;
class RoomClickManager;

// The player's fingers on the home map: one moves it, two zoom it, a tap goes to the garden or to the
// furniture. Switched off, it takes no gesture at all.
class Game5FingerController : public Component {
public:
    static inline Ref<Game5FingerController> instance;
    static constexpr float wholeMap = 6850;  // the usual YmoveMaxLimit: down to the garden's fence

    Ref<Node> targetPivot;  // the map
    static const bool&
        isMoveEnabled;  // Guide::homeMapMoves: neither pans nor pinches while a guide holds the map
    bool isTapEnabled = true, isZoomEnabled = true;
    bool roomTaper = false;  // off: taps go to the find-items level

    float canvasScaler = 2;  // screen pixels for one unit of the map's frame
    float minScale = 0.6f, maxScale = 1.5f;
    float curZoomFactor = 1, targetZoomScale = 0;
    float YmoveMaxLimit = 0;  // how much of the map can be reached
    float yMaxClamp = 0;      // the map's highest place, as of its last move

    void BackToOriginPos();  // both lower rooms in view
    void BackToStartPos();   // the porch in the middle
    void BackToMaxPos();
    void scaleExcute(Vec2 orignPos = {});  // one step of zooming out, down at the garden

    void TapGestureCallback(const Gesture& gesture);
    void SingleFingerPanGestureCallback(const Gesture& gesture);

private:
    void OnCreate() override;
    void OnStart() override;
    void ScaleGestureCallback(const Gesture& gesture);

    void SlideOnHeldMap(const Gesture& gesture);
    void BeginPan(const Gesture& gesture);
    void Pan(const Gesture& gesture);
    void OffsetMaxMinPosX();
    void MakeRoomFor(const Dialogue& speech);
    void ZoomTowards(float target, float smoothing);
    void SetHeight(float y);

    // How far the map may go, at zoom 1 and for each whole step of zoom beyond it.
    struct Bounds {
        float lowest, lowestPerZoom, highestPerZoom;
    };
    Vec2 Clamped(Vec2 position, const Bounds& bounds);

    std::vector<Ref<RoomClickManager>> roomClickManagers;
    Vec2 curPosition;
    Vec2 pinchFocus;  // the last one, in screen pixels
    Tween settling;
    float zoomSpeed = 1, currentZoomVelocity = 0;
    bool canMovePos = true;
    bool isPanning = false;  // a pan that began while the map was held never moves it

    FIELDS(targetPivot, YmoveMaxLimit)
    CALLS(BackToOriginPos, BackToMaxPos)
};
