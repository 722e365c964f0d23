#pragma once
#include "engine/scene/component.h"
#include "engine/input/pointer.h"

// A window on content larger than itself: dragged, flung, springy at its ends.
class ScrollArea : public Component, public DragListener {
public:
    BoundEvent<> onScroll;

    Ref<Node> Content() const { return content; }
    // 0 at the left or bottom end, 1 at the right or top; both tweenable.
    Vec2 Position() const;
    void SetPosition(Vec2 shares);
    Vec2 Velocity() const { return velocity; }
    void SetVelocity(Vec2 unitsPerSecond) { velocity = unitsPerSecond; }
    void Stop() { velocity = {}; }
    void SetDirections(bool horizontal, bool vertical);
    // While free the content may lie anywhere: no springing back.
    void SetFree(bool on) { free = on; }

    bool OnDragStart(const Pointer&) override;
    void OnDrag(const Pointer&) override;
    void OnDragEnd(const Pointer&) override;
    bool OnWheel(float notches) override;

protected:
    void OnFrame() override;
    Ref<Node> content;
    bool horizontal = false, vertical = true;
    bool free = false;
    float braking = 0.135f;  // share of the speed left after a second
    Ref<Node> scrollBar;     // its child "Handle" shows the place

    FIELDS(onScroll, content, horizontal, vertical, free, braking, scrollBar)

private:
    Vec2 velocity;
    bool dragging = false;
};
