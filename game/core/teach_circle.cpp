/*
 * Turns a target node into a hole in the sheet and lets that hole shrink from the full sheet down
 * to its final size. Both SetTarget methods measure the target once, so one that moves later isn't
 * followed.
 */
#include "game/core/teach_circle.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/scene/node.h"

// Where the target lies, in the sheet's own coordinates.
static Rect PlaceOn(const Node& sheet, const Node& target) {
    // Two opposite corners are enough. World units become canvas units at 100 to 1, and the
    // absolute differences keep the size positive when the target is mirrored.
    const auto corners = target.WorldCorners();
    const Vec2 low = sheet.FromCanvas(corners[0] * 100), high = sheet.FromCanvas(corners[2] * 100);
    return Rect::Around((low + high) / 2, {std::abs(high.x - low.x), std::abs(high.y - low.y)});
}

void TeachSheet::CloseIn(Ref<Node> target, const Hole& hole, float seconds) {
    targetRT = target;
    // The final hole is set before the animation, which only changes what is shown. An earlier
    // shrink is stopped first, or two routines would draw in turn.
    SetHole(hole);
    shrinking.Stop();
    shrinking = StartRoutine(Shrink(hole, seconds));
}

// Also while the game stands still.
Routine TeachSheet::Shrink(Hole hole, float seconds) {
    const Rect sheet = node->LocalRect();
    // On a sheet from -500 to 500 with the hole at 200, the farther edge is 700 away. A round hole
    // needs the diagonal to reach the corners too.
    const Vec2 farthest{std::max(hole.centre.x - sheet.x, sheet.Right() - hole.centre.x),
                        std::max(hole.centre.y - sheet.y, sheet.Top() - hole.centre.y)};
    const Vec2 whole = hole.round ? Vec2{farthest.Length(), farthest.Length()} : farthest;
    for (float passed = 0; passed < seconds; passed += Clock::UnscaledFrameTime()) {
        ShowHole({hole.centre, Lerp(whole, hole.half, passed / seconds), hole.round});
        co_await NextFrame();
    }
    // The loop ends short of the full time, or never runs when seconds is 0; this draws the exact
    // end.
    ShowHole(hole);
}

void TeachCircle::SetTarget(Ref<Node> target, float seconds, float leastRadius) {
    const Rect place = PlaceOn(*node, *target);
    // Half the diagonal encloses the corners: a target of 60 by 80 gets a radius of 50.
    const float radius = std::max(place.Size().Length() / 2, leastRadius);
    CloseIn(target, {place.Centre(), {radius, radius}, true}, seconds);
}

void TeachRect::SetTarget(Ref<Node> target, float seconds, bool transparent) {
    const Rect place = PlaceOn(*node, *target);
    SetAlpha(transparent ? 0 : Spotlight().GetColour().a);
    CloseIn(target, {place.Centre(), place.Size() / 2, false}, seconds);
}
