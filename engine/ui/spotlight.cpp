/*
 * Darkens a node around one hole and takes the touches outside it; touches go by `hole`, drawing
 * by `shown`.
 */
#include "engine/ui/spotlight.h"

#include "engine/draw/painter.h"
#include "engine/scene/node.h"

// The edge belongs to the hole.
bool Spotlight::Hits(Vec2 local) const {
    if (!node->LocalRect().Contains(local)) return false;
    const Vec2 way = local - hole.centre;
    if (hole.round) return way.Length() > hole.half.x;
    return std::abs(way.x) > hole.half.x || std::abs(way.y) > hole.half.y;
}

void Spotlight::Draw(Painter& painter) {
    const Vec2 half = shown.round ? Vec2{shown.half.x, shown.half.x} : shown.half;
    // Corners never outgrow the hole: with `corner` 40, halves of 100 and 30 give a radius of 30.
    const float radius = shown.round ? half.x : std::min({corner, half.x, half.y});
    const Painter::Hole bright{Rect::Around(shown.centre, half * 2), radius, softness};
    painter.FillAround(node->LocalRect(), {&bright, 1}, colour);
}
