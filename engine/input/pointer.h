#pragma once
#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Node;

// One finger, or the mouse, as handlers see it.
struct Pointer {
    int finger = 0;
    Vec2 position;      // canvas units from the screen's middle
    Vec2 delta;         // since the last frame
    Vec2 start;         // where it went down
    Ref<Node> dragged;  // what it drags, for whoever it is dropped on
};

// What a component may hear of the touches on its node or on anything below it that doesn't listen itself.
// Derive it beside Component. A touch belongs to what it began on, also when it leaves that.
class TouchListener {
public:
    virtual ~TouchListener() = default;
    virtual void OnTouchDown(const Pointer&) {}
    virtual void OnTouchUp(const Pointer&) {}
    virtual void OnTouchExit(const Pointer&) {}   // left it, was released, or drags something now
    virtual void OnTouchEnter(const Pointer&) {}  // came back to it, still down
    virtual void OnClick(const Pointer&) {}       // down and up on it without a drag
};

class DragListener {
public:
    virtual ~DragListener() = default;
    // A touch went down on it or on anything in it. True when that had a meaning of its own, such as stopping
    // a flying list: then it is no click.
    virtual bool OnTouched(const Pointer&) { return false; }
    // False leaves the drag to the next listener around this one.
    virtual bool TakesDrag(const Pointer&) const { return true; }
    virtual bool OnDragStart(const Pointer&) { return true; }  // false refuses the whole drag
    virtual void OnDrag(const Pointer&) {}
    virtual void OnDragEnd(const Pointer&) {}
    virtual void OnDrop(const Pointer&) {}  // something was dropped on this one; comes before its OnDragEnd
    virtual bool OnWheel(float /*notches*/) { return false; }  // true when it took the turn
};
