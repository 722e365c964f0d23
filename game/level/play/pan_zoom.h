#pragma once
#include "engine/core/geometry.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class Node;
struct Gesture;

// Moves and zooms a picture under the player's fingers. Flung, it glides on; pulled over its edge, it springs
// back; it may be turned. A mode derives from it, says where its limits are, and hears the taps. Its node
// needs a GestureArea.
class PanZoom : public Component {
public:
    bool isTapEnabled = true, isMoveEnabled = true, isZoomEnabled = true;
    float minScale = 1, maxScale = 1;
    float curZoomFactor = 1;
    Ref<Node> targetPivot;  // the picture; its place is the pan and its scale the zoom

    void Start();  // the picture lies where it should; until then all gestures are ignored

    virtual Rect Window() const;  // where it shows, in canvas units from the screen's middle; else the screen
    Vec2 ClampPosition(Vec2 position) const;  // the nearest place at which the picture fills the window
    bool IsRtInsideScreen(const Node& thing) const;
    static bool RectContains(const Rect& rect, const Rect& inside);
    Vec2 InTheMiddle() const;  // the place of the picture that lies in the window's middle
    bool IsAtRest() const;     // not on its way back from an edge
    bool IsCatching() const { return isCatching; }

    // ---- the game moves the picture; a finger that is on it lets go
    void SetZoom(float zoom);                             // at once, about the picture's middle
    Tween RideTo(Vec2 place, float zoom, float seconds);  // until that place is as near the middle as can be
    void Stop();

protected:
    void OnCreate() override;
    void OnStart() override;
    virtual bool TakesTaps() const { return !roomTaper; }
    virtual void OnTap(const Gesture&) {}
    virtual Vec2 ClampAt(Vec2 position, float zoom) const;
    // For a window that has an origin of its own: where a place of the screen lies from there.
    virtual Vec2 BesideWindow(Vec2 canvasPoint) const { return canvasPoint; }
    virtual void OnMoved() {}  // or zoomed

    Vec2 mapSize;          // at zoom 1
    bool momentum = true;  // else it stands when the finger lets go
    bool springy = true;   // else it stops dead at its edges and at the ends of its zoom

private:
    void OnFrame() override;
    void OnFingers(int count);
    void TapGestureCallback(const Gesture& gesture);
    void SingleFingerPanGestureCallback(const Gesture& gesture);
    void ScaleGestureCallback(const Gesture& gesture);

    void MoveTo(Vec2 position);
    void TakeHold();
    void Drag(Vec2 by);
    void Measure(float time);
    void Glide(float time);
    void Pinch(const Gesture& gesture);
    void FollowZoom(float time);
    void ZoomAbout(Vec2 focus, float zoom);

    bool roomTaper = true;  // the level isn't there yet

    Vec2 curPosition;  // where the finger has pulled the picture, if it had no edges
    Vec2 moved;        // by the finger, in this frame
    Vec2 velocity;     // canvas units a second
    bool panning = false, pinching = false;
    int fingers = 0;
    bool isCatching = false;  // the finger went down on a flying picture
    Tween ride;

    float pulledZoom = 1;  // where the fingers have pulled the zoom, if it had no limits
    float targetZoomScale = 1, currentZoomVelocity = 0;
    Vec2 zoomFocus;  // stays where it is on the screen

    FIELDS(targetPivot, momentum, springy)
};
