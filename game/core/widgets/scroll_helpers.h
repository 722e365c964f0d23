#pragma once
#include "engine/input/pointer.h"
#include "engine/scene/component.h"

class ScrollArea;

// Beside a ScrollArea that lies in another one: a drag on it moves both.
class ScrollRectEx : public Component, public DragListener {
public:
    void ResetScrollRect();
    void LocationValueSync();  // its content grows by a row, and the outer one's becomes like it

private:
    void OnStart() override;
    bool TakesDrag(const Pointer&) const override { return false; }  // that is up to its area
    bool OnDragStart(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;

    Ref<ScrollArea> parentScrollRect;  // the nearest around it, unless set
    FIELDS(parentScrollRect)
    CALLS(ResetScrollRect, LocationValueSync)
};

// For developers: tells the log how a finger drags its node.
class ScrollRectLinstener : public Component, public DragListener {
    void OnStart() override;
    bool TakesDrag(const Pointer&) const override { return false; }
    void OnDrag(const Pointer& pointer) override;

    Ref<ScrollArea> parentScrollRect;
    FIELDS(parentScrollRect)
};

// Beside a ScrollArea: it flies on as fast as the finger was at the end of its last stretch up or down.
class SmoothScrollView : public Component, public DragListener {
    void OnStart() override;
    bool TakesDrag(const Pointer&) const override { return false; }
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;

    Ref<ScrollArea> scrollRect;
    double lastVerticalDragTime = 0;
    int lastVerticalDragDirection = 0;    // 1 up, -1 down, 0 neither so far
    double lastVerticalRollBackTime = 0;  // when and where the last stretch began
    Vec2 lastVerticalRollBackPosition;
    Vec2 nowV;
};
