#pragma once
#include "engine/core/geometry.h"

// One finger, or the mouse, as handlers see it.
struct Pointer {
    int finger = 0;
    Vec2 position;  // canvas units from the screen's middle
    Vec2 delta;     // since the last frame
    Vec2 start;     // where it went down
};

// What a component may hear of the touches on its node or on anything below it that doesn't listen itself.
// Derive it beside Component. A touch belongs to what it began on, also when it leaves that.
class TouchListener {
public:
    virtual ~TouchListener() = default;
    virtual void OnTouchDown(const Pointer&) {}
    virtual void OnTouchUp(const Pointer&) {}
    virtual void OnTouchExit(const Pointer&) {}  // left it, or was released
    virtual void OnClick(const Pointer&) {}      // down and up on it without a drag
};

class DragListener {
public:
    virtual ~DragListener() = default;
    virtual bool OnDragStart(const Pointer&) { return true; }  // false refuses the whole drag
    virtual void OnDrag(const Pointer&) {}
    virtual void OnDragEnd(const Pointer&) {}
    virtual void OnDrop(const Pointer&) {}  // something was dropped on this one; comes before its OnDragEnd
};
