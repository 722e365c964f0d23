#pragma once
#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/scenes.h"

class InteractItem;

enum class PuzzleElementDragEffectType {
    Default,
    Follow,     // lifted, it follows the finger
    Slide,      // it stays, and a stroke over it counts as a tap
    DirFollow,  // it moves along one axis, between bounds
};

// The finger on an element of a story level: a tap, a long press or a drag. What follows from it is for the
// InteractItem beside it to say.
class PuzzleElement : public Component, public TouchListener {
public:
    bool completedState = false;  // collected
    bool pressEnableState = false;
    bool isCanHorizontal = true, isCanVertical = true;

    void SetClickEnableState(bool on) { clickEnableState = on; }
    void ResetClickedCount() { clickedCount = 0; }
    void SetDragEnableState(bool on, PuzzleElementDragEffectType effectType);
    void BackToDragOriginalPosition();
    void SetPosition(Vec2 world) { node->SetWorldPosition(world); }
    void SetPosition(const Node& target) { SetPosition(target.WorldPosition()); }

    // ---- marks at fixed shares of the rectangle
    void CreatAllFeaturePoints(const Template& marker);
    Ref<Node> GetFeaturePointGoByIndex(int index) const;  // none when there is no such one
    static float GetInterpolationValueByRate(float start, float end, float ratio);

    void OnTouchDown(const Pointer&) override;
    void OnTouchUp(const Pointer&) override;
    void OnTouchExit(const Pointer&) override { pointEnter = false; }
    void OnClick(const Pointer&) override;

private:
    class Dragging;

    void OnFrame() override;
    void OnDisable() override;
    InteractItem& Item() const;
    void HoldPicture(bool held);

    bool StartDrag(const Pointer& pointer);
    void Drag(const Pointer& pointer);
    void DragAlongAxis(Vec2 pointer);
    void EndDrag();

    std::vector<Vec2> allFeaturePointViewportList;
    std::vector<Ref<Node>> allFeaturePointGoList;

    bool clickEnableState = false;
    int clickedCount = 0;
    bool pointEnter = false;  // a press is being timed
    int pressTime = 0;        // frames since it began

    bool dragEnableState = false;
    PuzzleElementDragEffectType dragEffectType = PuzzleElementDragEffectType::Default;
    int draggingFinger = -1;  // a second one on the same element is refused
    bool onDrag = false;      // it has left its place
    bool holdsPicture = false;
    int currentSiblingIndex = 0;
    Vec2 realtimeMousePosition, dragOrigPosition, dragOffset;  // world units

    FIELDS(allFeaturePointViewportList)
};
