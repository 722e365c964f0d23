#pragma once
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

    bool panWhilePinching = false;

private:
    void OnEnable() override;
    void OnDisable() override;
    FIELDS(panWhilePinching)
};

// Lets touches on this node's graphic reach the gesture areas too.
class ShareTouches : public Component {};
