/*
 * Cuts a hole for a target into a full-screen sheet and decides which touches the sheet keeps.
 * SetTarget measures the target in the sheet's coordinates and hands a hole to CloseIn, which
 * starts the routine that draws it shrinking. Touches come in through Hits, which asks the
 * subclass's IsRaycastLocationValid in canvas units: the circle compares with the hole that was
 * set, the rectangle with the target's present place.
 */
#include "game/core/guide/teach_circle.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "game/core/guide/under_finger.h"

void TeachSheet::ClearTaget() {
    targetRT = nullptr;
    isAimed = false;
}

Vec2 TeachSheet::ScreenToCanvasPos(Vec2 screenPos) const { return node->FromCanvas(screenPos); }

// With its target gone there would be nothing left to tap, and the sheet would lock the screen for good.
bool TeachSheet::Hits(Vec2 local) const {
    if (isAimed && !targetRT) return false;
    return node->LocalRect().Contains(local) && IsRaycastLocationValid(node->ToCanvas() * local);
}

// Where the target lies, in the sheet's own coordinates.
Rect TeachSheet::PlaceOf(const Node& target) const {
    const auto corners = target.WorldCorners();
    // One world unit is 100 canvas units.
    const Vec2 low = ScreenToCanvasPos(corners[0] * 100), high = ScreenToCanvasPos(corners[2] * 100);
    return Rect::Around((low + high) / 2, {std::abs(high.x - low.x), std::abs(high.y - low.y)});
}

void TeachSheet::CloseIn(Ref<Node> target, const Hole& hole, float seconds) {
    targetRT = target;
    isAimed = true;
    // The final hole is set at once and only drawn shrinking; an earlier routine is stopped so
    // that two don't draw by turns.
    SetHole(hole);
    shrinking.Stop();
    shrinking = StartRoutine(Shrink(hole, seconds));
}

// Also while the game stands still.
Routine TeachSheet::Shrink(Hole hole, float shrinkDuration) {
    const Rect sheet = node->LocalRect();
    const auto reach = [&](float x, float y) { return (Vec2{x, y} - hole.centre).Length(); };
    // Each pair of opposite corners gives one half extent; the circle takes in all four.
    Vec2 whole{std::max(reach(sheet.x, sheet.y), reach(sheet.Right(), sheet.Top())),
               std::max(reach(sheet.x, sheet.Top()), reach(sheet.Right(), sheet.y))};
    if (hole.round) whole.x = whole.y = std::max(whole.x, whole.y);
    for (float passed = 0; passed < shrinkDuration; passed += Clock::UnscaledFrameTime()) {
        ShowHole({hole.centre, Lerp(whole, hole.half, passed / shrinkDuration), hole.round});
        co_await NextFrame();
    }
    // The loop ends short of the full share, and doesn't run at all for zero seconds, so the last
    // size is drawn here.
    ShowHole(hole);
}

void TeachCircle::SetTarget(Ref<Node> target, float seconds, float leastRadius) {
    const Rect place = PlaceOf(*target);
    // Half the diagonal: a 60 by 80 target gets a radius of 50.
    const float radius = std::max(place.Size().Length() / 2, leastRadius);
    CloseIn(target, {place.Centre(), {radius, radius}, true}, seconds);
}

// Named with its class, since the virtual Hits would call back here without end.
bool TeachCircle::IsRaycastLocationValid(Vec2 sp) const { return Spotlight::Hits(ScreenToCanvasPos(sp)); }

void TeachRect::SetTarget(Ref<Node> target, float seconds, bool transparent) {
    const Rect place = PlaceOf(*target);
    SetAlpha(transparent ? 0 : Spotlight().GetColour().a);
    thing = target;
    CloseIn(target, {place.Centre(), place.Size() / 2, false}, seconds);
}

static bool Meets(const Node& thing, Vec2 place, const Node& sheet) {
    const Ref<Node> hit = Touches::Hit(place, &sheet);
    // Another spotlight counts as nothing hit, so the thing's own bounds decide.
    return UnderFinger::IsFor(thing, place, hit && hit->Get<Spotlight>() ? nullptr : hit);
}

bool TeachRect::IsRaycastLocationValid(Vec2 sp) const {
    return targetRT && !targetRT->ContainsCanvasPoint(sp);
}

bool TeachRect::Hits(Vec2 local) const {
    if (TeachSheet::Hits(local)) return true;
    static bool isAsking = false;  // two such sheets would ask each other for ever
    if (!thing || isAsking || !node->LocalRect().Contains(local)) return false;
    isAsking = true;
    const bool meets = Meets(*thing, node->ToCanvas() * local, *node);
    isAsking = false;
    return !meets;
}

void TeachRect::OnStart() {
    constexpr float seconds = 0.4f;
    if (firstTarget) SetTarget(firstTarget, seconds);
}
