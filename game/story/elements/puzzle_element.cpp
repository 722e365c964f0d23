/*
 * Turns touches on a story element into taps, long presses and drags, and passes the outcome to
 * the InteractItem on the same node. A press is timed frame by frame, while drags come in through
 * a nested listener that forwards to StartDrag, Drag and EndDrag. One finger owns a drag from
 * start to end, and draggingFinger tells whether one is under way. What a drag does depends on
 * dragEffectType, which also decides what dragOrigPosition means. While a draggable element is
 * touched, the picture's pan is switched off.
 */
#include "game/story/elements/puzzle_element.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/story/elements/interact_item.h"
#include "game/story/player/game4_finger_controller.h"
#include "game/story/player/puzzle_level_controller.h"

using Effect = PuzzleElementDragEffectType;

static constexpr int pressFrames = 10;
static constexpr float liftedScale = 1.25f;
static constexpr float lift = 0.9f;        // world units above the finger, which would hide it
static constexpr float canvasUnits = 100;  // in one world unit
static constexpr int noFinger = -1;

// Only elements that can be dragged listen for drags: on the others a shaky tap must stay a tap.
class PuzzleElement::Dragging : public Component, public DragListener {
    PuzzleElement& Element() const { return *node->Get<PuzzleElement>(); }
    bool OnDragStart(const Pointer& pointer) override { return Element().StartDrag(pointer); }
    void OnDrag(const Pointer& pointer) override { Element().Drag(pointer); }
    void OnDragEnd(const Pointer&) override { Element().EndDrag(); }
};

InteractItem& PuzzleElement::Item() const { return *node->Get<InteractItem>(); }

// ---- taps and presses

void PuzzleElement::OnClick(const Pointer&) {
    pointEnter = false;
    // The bubble closes even when the element doesn't take clicks.
    PuzzleLevelController::Instance->HideBubbleRoutine();
    if (!clickEnableState) return;
    Item().setState();
    clickedCount++;
}

void PuzzleElement::OnTouchDown(const Pointer&) {
    if (dragEnableState) HoldPicture(true);
    // A second touch while a press is being timed doesn't restart the count.
    if (!pressEnableState || pointEnter) return;
    pressTime = 0;
    pointEnter = true;
}

void PuzzleElement::OnTouchUp(const Pointer&) {
    pointEnter = false;
    HoldPicture(false);
}

void PuzzleElement::OnFrame() {
    if (!pointEnter) return;
    Log::Write(Format("count: {}", pressTime));
    // Counts 0 to 10 return here, so the twelfth frame after the touch makes it a long press.
    // Clearing pointEnter lets it fire once per touch.
    if (pressTime++ <= pressFrames) return;
    pointEnter = false;
    Game4FingerController::instance->SpendTap();
    Item().setState();
}

// ---- drags

void PuzzleElement::SetDragEnableState(bool on, Effect effectType) {
    dragEnableState = on;
    dragEffectType = effectType;
    // The listener is added once and stays; with dragging off again, StartDrag refuses.
    if (on && !node->Get<Dragging>()) node->Add<Dragging>();
}

// An element's drag wins over the picture's pan, or its destinations would slide away under it.
void PuzzleElement::HoldPicture(bool held) {
    // Just a change reaches the shared flag, so an element that never held the pan can't switch it
    // back on for another that does.
    if (std::exchange(holdsPicture, held) != held && Game4FingerController::instance)
        Game4FingerController::instance->isMoveEnabled = !held;
}

bool PuzzleElement::StartDrag(const Pointer& pointer) {
    if (!dragEnableState || dragEffectType == Effect::Default || draggingFinger != noFinger) return false;
    draggingFinger = pointer.finger;
    currentSiblingIndex = node->SiblingIndex();
    realtimeMousePosition = pointer.start / canvasUnits;
    Item().ChangeToDragPic();
    if (dragEffectType == Effect::DirFollow) {
        // Here the origin is the finger's place, which Drag moves along; for the other effects it
        // is the element's own.
        dragOrigPosition = realtimeMousePosition;
        return true;
    }
    dragOrigPosition = node->WorldPosition();
    dragOffset = dragOrigPosition - realtimeMousePosition;
    if (dragEffectType == Effect::Follow) {
        node->SetAsLastSibling();
        node->SetScale(liftedScale * Item().RestingScale());
        // An element at y 2 gripped at 1.9 gets an offset of 0.1 + 0.9 = 1.0, so with the finger
        // at 3 it stands at 4.
        dragOffset.y += lift;
    }
    return true;
}

void PuzzleElement::Drag(const Pointer& pointer) {
    if (draggingFinger == noFinger) return;
    realtimeMousePosition = pointer.position / canvasUnits;
    if (dragEffectType == Effect::Slide) return;
    onDrag = true;
    if (dragEffectType == Effect::Follow) {
        SetPosition(realtimeMousePosition + dragOffset);
        return Item().checkY(node->WorldPosition());
    }
    DragAlongAxis(realtimeMousePosition);
    // The next upward step is measured from here, so a finger that overshot a bound moves the
    // element as soon as it turns back.
    dragOrigPosition = realtimeMousePosition;
    Item().DragItemReachDestByDirection(node->CanvasPosition());
}

static float Between(float value, float low, float high) { return value < low ? low : std::min(value, high); }

// Sideways the bounds are world units; upwards they are anchored positions.
void PuzzleElement::DragAlongAxis(Vec2 pointer) {
    const fileItemInfo& info = Item().myinfo;
    // With both directions allowed, sideways wins. There the element takes the finger's x itself,
    // while upwards it adds the step: 0.05 world units at scaleParm 1 are 5 anchored units.
    if (isCanHorizontal) {
        SetPosition({Between(pointer.x, info.leftVec.x, info.rightVec.x), node->WorldPosition().y});
    } else if (isCanVertical) {
        const Vec2 at = node->AnchoredPosition();
        const float rise = (pointer.y - dragOrigPosition.y) * canvasUnits * Item().scaleParm;
        node->SetAnchoredPosition({at.x, Between(at.y + rise, info.bottomVec.y, info.topVec.y)});
    }
}

void PuzzleElement::EndDrag() {
    // After OnDisable has ended the drag, the late end finds no finger and stops here.
    if (std::exchange(draggingFinger, noFinger) == noFinger) return;
    node->SetSiblingIndex(currentSiblingIndex);
    onDrag = false;
    if (dragEffectType == Effect::Follow) {
        node->SetScale(Item().RestingScale());
        Item().DragItemReachDest(node->CanvasPosition());
    } else if (dragEffectType == Effect::Slide && dragOrigPosition != realtimeMousePosition) {
        Item().setState();
    }
}

void PuzzleElement::BackToDragOriginalPosition() {
    onDrag = false;
    SetPosition(dragOrigPosition);
    Item().BackToNormalPic();
}

// Hidden under the finger, it goes home; the drag's end, which still comes, is no drop.
void PuzzleElement::OnDisable() {
    pointEnter = false;
    HoldPicture(false);
    const bool wasDragged =
        std::exchange(draggingFinger, noFinger) != noFinger && std::exchange(onDrag, false);
    if (!wasDragged || node->IsActive()) return;
    node->SetScale(Item().RestingScale());
    if (dragEffectType == Effect::Follow)
        BackToDragOriginalPosition();
    else
        Item().BackToNormalPic();  // what is pulled stays where it has got to
}

// ---- feature points

float PuzzleElement::GetInterpolationValueByRate(float start, float end, float ratio) {
    return Lerp(start, end, std::clamp(ratio, 0.f, 1.f));
}

void PuzzleElement::CreatAllFeaturePoints(const Template& marker) {
    const std::vector<Vec2> corners = node->WorldCorners();
    // Shares run from 0 to 1 between two opposite corners: 0.25 between 2 and 6 gives 3. The
    // name's number is the index that GetFeaturePointGoByIndex takes.
    for (const Vec2 share : allFeaturePointViewportList) {
        const Ref<Node> point = marker.Make(node);
        point->name = Format("fp_{}", allFeaturePointGoList.size());
        point->SetWorldPosition({GetInterpolationValueByRate(corners[0].x, corners[2].x, share.x),
                                 GetInterpolationValueByRate(corners[0].y, corners[2].y, share.y)});
        allFeaturePointGoList.push_back(point);
    }
}

Ref<Node> PuzzleElement::GetFeaturePointGoByIndex(int index) const {
    if (index < 0 || index >= std::ssize(allFeaturePointGoList)) return nullptr;
    return allFeaturePointGoList[static_cast<size_t>(index)];
}
