#pragma once
#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/component.h"

// A window on content larger than itself: dragged, flung, springy at its ends. The content's parent is the
// window; give that a Mask.
class ScrollArea : public Component, public DragListener {
public:
    BoundEvent<> onScroll;

    Ref<Node> Content() const { return content; }
    // 0 at the left or bottom end, 1 at the right or top; both tweenable.
    Vec2 Position() const;
    virtual void SetPosition(Vec2 shares);
    Vec2 Velocity() const { return velocity; }
    void SetVelocity(Vec2 unitsPerSecond) { velocity = unitsPerSecond; }
    void Stop() { velocity = {}; }
    void SetDirections(bool horizontal, bool vertical);
    // While free the content may lie anywhere: no springing back.
    void SetFree(bool on) { free = on; }
    bool IsDragging() const { return dragging; }

    bool OnTouched(const Pointer&) override;
    bool TakesDrag(const Pointer&) const override;
    bool OnDragStart(const Pointer&) override;
    void OnDrag(const Pointer&) override;
    void OnDragEnd(const Pointer&) override;  // leaves the velocity as it is
    bool OnWheel(float notches) override;

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDisable() override;
    virtual void OnScrolled() {}  // the content was moved by this area

    // How far the content, moved so much, would have to go to lie within its ends; 0 when it does.
    Vec2 WayBack(Vec2 moved = {}) const;
    void MoveContent(Vec2 by);

    Ref<Node> content;
    bool horizontal = false, vertical = true;
    bool free = false;
    float braking = 0.135f;  // share of the speed left after a second
    Ref<Node> scrollBar;     // at the side; its child "Handle" shows the place
    Ref<Node> lowerBar;      // the same for left and right

    FIELDS(onScroll, content, horizontal, vertical, free, braking, scrollBar, lowerBar)

private:
    struct Moved {
        Vec2 by;
        float time;
    };
    void Measure(Vec2 moved);
    void Glide(float time);
    void ShowBars(float time);
    void ShowBar(Node& bar, float Vec2::* axis);

    Vec2 velocity;  // of the content, canvas units a second
    bool dragging = false;
    int finger = 0;             // the one it follows: the last that began
    bool measured = false;      // this frame's move of the finger is in `lately`
    std::vector<Moved> lately;  // the finger's last moves: they make the speed of a fling
    Vec2 shownAt;               // the content's place when listeners last heard of it
    float still = 0;            // seconds since it moved; a new one shows its bars for a moment
};
