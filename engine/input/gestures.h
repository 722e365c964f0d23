#pragma once
#include <vector>

#include "engine/core/event.h"
#include "engine/core/geometry.h"
#include "engine/scene/component.h"

// Gestures on the picture behind the user interface: a touch that began on something that catches touches
// never gets here, unless that graphic's node carries ShareTouches.
enum class GesturePhase { Began, Moved, Ended };

struct Gesture {
    GesturePhase phase = GesturePhase::Ended;
    Vec2 focus;       // the fingers' middle, screen pixels from the lower left
    Vec2 delta;       // since the last update, screen pixels
    float scale = 1;  // pinch only: the fingers' distance against the last update
};

// One on a node hears gestures as long as it is active. Thresholds are lengths on the glass, so a shaky tap
// is still a tap. The mouse wheel is a pinch at the pointer.
class GestureArea : public Component {
public:
    Event<const Gesture&> onTap, onPan, onPinch;
    Event<int> onFingers;  // how many are on the picture now

    bool panWhilePinching = false;

    // ---- for the touches: the places of all free fingers, whenever one moves, comes or goes
    static void FingersMoved(const std::vector<Vec2>& pixels);
    static void FingersChanged(const std::vector<Vec2>& pixels);
    static void Tapped(Vec2 pixel);
    static void WheelTurned(Vec2 pixel, float notches);

private:
    void OnEnable() override;
    void OnDisable() override;
    void Begin(const std::vector<Vec2>& fingers);
    void Move(const std::vector<Vec2>& fingers);
    FIELDS(panWhilePinching)

private:
    bool ready = false, panning = false, pinching = false;
    Vec2 began, focus;   // the fingers' middle when their number last changed, and now
    float distance = 0;  // between the first two
};

// Lets touches on this node's graphic reach the gesture areas too, and those on its parts that don't listen
// themselves.
class ShareTouches : public Component {};
