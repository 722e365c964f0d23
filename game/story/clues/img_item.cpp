/*
 * Turns touches, drags, drops and counts on one clue item into runs of its lists. The handleType
 * decides which callback reacts, and a step may change it while a list is running. Flags that are
 * cleared before the list starts keep a swipe, drag or drop from succeeding twice. In a drop two
 * items take part: the receiver accepts it in OnDrop, and the dragged one learns of it in
 * OnDragEnd through its cleared isCanDrag.
 */
#include "game/story/clues/img_item.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/graphic.h"
#include "engine/input/gestures.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/story/clues/event_dispatcher.h"

static constexpr float shortestSwipe = 100;  // pixels
static constexpr float wayHome = 0.2f;       // seconds
// The first limit is for all steps that one outer run sets off, the second for runs nested in each
// other.
static constexpr int mostSteps = 1000, deepest = 32;

static bool IsSwipeKind(HandleType kind) {
    return kind >= HandleType::Slide_Right && kind <= HandleType::Slide_Up;
}
static bool NeedsMovingFinger(HandleType kind) { return kind == HandleType::Drag || IsSwipeKind(kind); }

void ImgItem::OnCreate() {
    // Only the main list learns its item; the steps of the two drag lists keep a null one.
    for (ImgAction& step : actions) step.item = this;
    // The flag is set back to true, so the item is hidden by this once and not again.
    if (!std::exchange(initActive, true)) node->SetActive(false);
}

// A finger that moves over it pans the picture, unless the item wants that finger now or later.
void ImgItem::OnStart() {
    if (!NeedsMovingFinger(handleType) &&
        std::ranges::none_of(actions, NeedsMovingFinger, &ImgAction::handleType))
        node->Add<ShareTouches>();
    // A drag moves the item to the front, and OnDragEnd needs this place to put it back.
    curIndex = node->SiblingIndex();
    EventDispatcher::Register(EventName::Run_Automatic_Play, Handler<>(this, &ImgItem::AutomaticPlay));
}

void ImgItem::OnDestroy() {
    EventDispatcher::UnRegister(EventName::Run_Automatic_Play, Handler<>(this, &ImgItem::AutomaticPlay));
}

// Counters can run each other in a ring, so one touch may do only so much. The steps are a copy, since the
// last find may take the level away under them.
void ImgItem::Run(std::vector<ImgAction> steps) {
    static int depth = 0, done = 0;
    // A run that isn't nested starts a new count; nested ones go on with the same.
    if (depth == 0) done = 0;
    // The destructor lowers the depth on the early return too.
    struct Deeper {
        Deeper() { depth++; }
        ~Deeper() { depth--; }
    } const deeper;
    for (const ImgAction& step : steps) {
        if (done > mostSteps) return;
        if (++done <= mostSteps && depth <= deepest) {
            step.Run();
        } else {
            // This puts the count past the limit, so the outer lists stop at their next step as
            // well and the error is logged once. Step 1001 or a 33rd nested run leads here.
            done = mostSteps + 1;
            Log::Error("a clue level's lists don't come to an end");
        }
    }
}

void ImgItem::CatchTouches(bool on) {
    if (const Ref<Graphic> picture = node->Get<Graphic>()) picture->SetCatchesTouches(on);
}

void ImgItem::OnClick(const Pointer&) {
    if (handleType == HandleType::OnClick && !swiping) Run(actions);
}

void ImgItem::AutomaticPlay() {
    if (handleType == HandleType::Automatic_Play) Run(actions);
}

void ImgItem::ConditionsRun(float value) {
    if (handleType != HandleType::Conditions_Run) return;
    conditionsInitValue += value;
    // With a goal of 3, adding 1 three times runs the list, but going from 2 to 4 passes it by.
    if (conditionsInitValue == conditionsCompleteValue) Run(actions);
}

// ---- swiping

bool ImgItem::IsSlide() const { return IsSwipeKind(handleType); }

bool ImgItem::IsSwipe(Vec2 way) const {
    const float along = handleType == HandleType::Slide_Right  ? way.x
                        : handleType == HandleType::Slide_Left ? -way.x
                        : handleType == HandleType::Slide_Up   ? way.y
                                                               : -way.y;
    // The direction is tested along one axis but the length over the whole way: for Slide_Right,
    // (60, 90) counts, since it is about 108 long and goes right.
    return along > 0 && way.Length() > shortestSwipe;
}

void ImgItem::OnTouchDown(const Pointer& pointer) {
    // Remembered from the start of the touch, because the steps run on its end may turn the item
    // into an OnClick one before OnClick is called.
    swiping = IsSlide();
    if (!swiping) return;
    pointDown = Screen::ToPixels(pointer.position);
    Log::Write(Format("pointDown:({:.1f}, {:.1f})", pointDown.x, pointDown.y));
}

void ImgItem::OnTouchUp(const Pointer& pointer) {
    if (!IsSlide()) return;
    const Vec2 pointUp = Screen::ToPixels(pointer.position);
    Log::Write(Format("pointUp:({:.1f}, {:.1f})", pointUp.x, pointUp.y));
    if (!isCanSlide) return;
    if (!IsSwipe(pointUp - pointDown)) return Run(endDragFailActions);
    isCanSlide = false;
    // This comes before the list, so that a step in it can make the item catch touches again.
    CatchTouches(false);
    Run(actions);
}

// ---- dragging

// It lets touches through, so that what lies under the finger hears the drop.
bool ImgItem::OnDragStart(const Pointer& pointer) {
    if (handleType != HandleType::Drag || !isCanDrag) return false;
    // The item may still be on its way home from the last try, and that motion would pull against
    // the finger.
    Tweens::Kill(node);
    CatchTouches(false);
    node->SetAsLastSibling();
    // Measured from where the finger went down, so the item keeps its place under it and doesn't
    // jump to centre on it.
    offsetPos = node->WorldPosition() - pointer.start / 100;
    Run(beginDragActions);
    return true;
}

void ImgItem::OnDrag(const Pointer& pointer) {
    if (isCanDrag) node->SetWorldPosition(pointer.position / 100 + offsetPos);
}

void ImgItem::OnDragEnd(const Pointer&) {
    node->SetSiblingIndex(curIndex);
    // OnDrop has accepted the item, so it stays where it was let go and lets touches through. This
    // needs the drop to be reported before the end of the drag.
    if (!isCanDrag) return Run(actions);
    CatchTouches(true);
    MoveAnchored(node, info, wayHome);
    Run(endDragFailActions);
}

void ImgItem::OnDrop(const Pointer& pointer) {
    const Ref<ImgItem> dragged = pointer.dragged ? pointer.dragged->Get<ImgItem>() : nullptr;
    if (handleType != HandleType::Drop || !isCanDrop || !dragged || dragged->handleType != HandleType::Drag)
        return;
    const auto& wanted = dragged->dropTargets;
    if (!wanted.empty() && std::ranges::count(wanted, Ref<Node>(node)) == 0) return;
    // Both sides are used up before any step runs. The list below is the receiver's; the dragged
    // item runs its own in OnDragEnd.
    isCanDrop = dragged->isCanDrag = false;
    Run(actions);
}
