/*
 * Passes drags from an inner scroll area to the one around it, logs drags, and works out the speed
 * at which an area flies on after a fling. SmoothScrollView remembers where and when the finger
 * last changed its vertical direction, and on release turns the way since then into a velocity.
 * None of the listeners claims a drag for itself.
 */
#include "game/core/widgets/scroll_helpers.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/scene/node.h"
#include "engine/ui/scroll_area.h"

// Starts at the parent, because a search from the node itself could find the area beside the
// component.
static Ref<ScrollArea> AreaAround(const Node& node) { return node.Parent()->GetInParents<ScrollArea>(); }

// ---- one area in another

void ScrollRectEx::OnStart() { ResetScrollRect(); }

void ScrollRectEx::ResetScrollRect() {
    // An area that is already set stays, so further calls change nothing.
    if (!parentScrollRect) parentScrollRect = AreaAround(*node);
}

void ScrollRectEx::LocationValueSync() {
    constexpr float rowHeight = 450;
    const Ref<Node> own = node->Get<ScrollArea>()->Content(), outer = parentScrollRect->Content();
    const Vec2 size = own->SizeDelta() + Vec2{0, rowHeight};
    // Each call adds another 450: a height of 900 becomes 1350, then 1800. Call it once for each
    // row added.
    own->SetSizeDelta(size);
    Log::Write(Format("InitDate----->  sizeDelta --> ({}, {})", size.x, size.y));
    outer->SetSizeDelta(size);
    outer->SetAnchoredPosition(own->AnchoredPosition());
}

bool ScrollRectEx::OnDragStart(const Pointer& pointer) {
    // Without an outer area the answer is no. OnDrag and OnDragEnd use the area unchecked, so they
    // rely on a yes from here.
    return parentScrollRect && parentScrollRect->OnDragStart(pointer);
}
void ScrollRectEx::OnDrag(const Pointer& pointer) { parentScrollRect->OnDrag(pointer); }
void ScrollRectEx::OnDragEnd(const Pointer& pointer) { parentScrollRect->OnDragEnd(pointer); }

void ScrollRectLinstener::OnStart() {
    if (!parentScrollRect) parentScrollRect = AreaAround(*node);
}
void ScrollRectLinstener::OnDrag(const Pointer& pointer) {
    Log::Write(Format("delta Y ====>   {}", pointer.delta.y));
}

// ---- flings

void SmoothScrollView::OnStart() { scrollRect = node->Get<ScrollArea>(); }

void SmoothScrollView::OnDrag(const Pointer& pointer) {
    // Noted even for a still or sideways move, so only a real pause before release counts as a
    // rest.
    lastVerticalDragTime = Clock::GameSeconds();
    const int direction = (pointer.delta.y > 0) - (pointer.delta.y < 0);
    // Only the first vertical move or a turn starts a new stretch; moves without a vertical part
    // leave the current one going.
    if (direction == 0 || direction == lastVerticalDragDirection) return;
    lastVerticalDragDirection = direction;
    lastVerticalRollBackTime = lastVerticalDragTime;
    lastVerticalRollBackPosition = pointer.position;
}

// A finger that speeds up evenly from rest ends at twice its mean speed.
void SmoothScrollView::OnDragEnd(const Pointer& pointer) {
    constexpr double longestRest = 0.07;  // seconds before letting go
    const double now = Clock::GameSeconds();
    const auto seconds = static_cast<float>(now - lastVerticalRollBackTime);
    // Needs a vertical stretch, a last move at most 0.07 seconds old, and some elapsed time, which
    // keeps the division below from dividing by zero.
    const bool flung =
        lastVerticalDragDirection != 0 && seconds > 0 && now - lastVerticalDragTime <= longestRest;
    // From y 100 to y 400 in 0.2 seconds the mean is 1500 a second, so the speed is 3000.
    const Vec2 speed = flung ? (pointer.position - lastVerticalRollBackPosition) * 2 / seconds : Vec2{};
    // Forgotten here, so that the next drag starts a stretch of its own even if it goes the same
    // way.
    lastVerticalDragDirection = 0;
    nowV = {std::trunc(speed.x), std::trunc(speed.y)};
    // Set even when it is zero, so a finger that rested leaves the area with no speed.
    scrollRect->SetVelocity(nowV);
}
