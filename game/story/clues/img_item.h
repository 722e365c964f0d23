#pragma once
#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "game/story/clues/img_action.h"

// A thing in a clue level's picture that answers one gesture with a list of steps.
class ImgItem : public Component, public TouchListener, public DragListener {
public:
    HandleType handleType = HandleType::None;
    bool isComplete = false;  // it has counted a find

    void ConditionsRun(float value);  // counts; at its goal exactly, the list runs
    bool IsSlide() const;

    void OnClick(const Pointer&) override;
    void OnTouchDown(const Pointer& pointer) override;
    void OnTouchUp(const Pointer& pointer) override;
    bool TakesDrag(const Pointer&) const override { return handleType == HandleType::Drag; }
    bool OnDragStart(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer&) override;
    void OnDrop(const Pointer& pointer) override;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void AutomaticPlay();
    bool IsSwipe(Vec2 way) const;
    void CatchTouches(bool on);
    static void Run(std::vector<ImgAction> steps);

    bool initActive = true;
    Vec2 info;  // its home: a drag that nobody accepts ends there
    std::vector<ImgAction> actions, beginDragActions;
    std::vector<ImgAction> endDragFailActions;  // of a drag that nobody accepts, or a touch that is no swipe
    std::vector<Ref<Node>> dropTargets;         // that accept it; none: any does
    float conditionsInitValue = 0, conditionsCompleteValue = 0;
    bool isCanDrop = true, isCanDrag = true, isCanSlide = true;  // each works once

    int curIndex = 0;      // its place in the order of drawing
    Vec2 offsetPos;        // from the finger
    Vec2 pointDown;        // in screen pixels
    bool swiping = false;  // this touch is no tap, even if its steps make the item take taps

    FIELDS(handleType, initActive, info, actions, beginDragActions, endDragFailActions, dropTargets,
           conditionsInitValue, conditionsCompleteValue, isCanDrop, isCanDrag, isCanSlide)
};
