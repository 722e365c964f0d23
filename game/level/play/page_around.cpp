/*
 * Paints the page as strips around the holes, from top to bottom: above each hole, left and right
 * of it, and at last below them all.
 */
#include "game/level/play/page_around.h"

#include "engine/draw/painter.h"
#include "engine/scene/node.h"

void PageAround::Draw(Painter& painter) {
    const Rect whole = node->LocalRect();
    const Vec2 pixels = texture.Size();
    // The larger ratio makes the paper cover everything: 500x500 pixels on 1000x2000 become
    // 2000x2000, centred, with 500 cut off at either side.
    const Rect paper =
        Rect::Around(whole.Centre(), pixels * std::max(whole.width / pixels.x, whole.height / pixels.y));
    const auto paint = [&](float left, float bottom, float right, float top) {
        const Rect at{left, bottom, right - left, top - bottom};
        painter.Picture(texture, at, colour,
                        {(left - paper.x) / paper.width, (bottom - paper.y) / paper.height,
                         at.width / paper.width, at.height / paper.height});
    };
    float top = whole.Top();
    for (const Ref<Node>& picture : holes) {
        const Rect hole = picture->WorldRect();
        const Vec2 low = node->FromCanvas(hole.Min() * 100), high = low + hole.Size() * 100;
        paint(whole.x, high.y, whole.Right(), top);
        paint(whole.x, low.y, low.x, high.y);
        paint(high.x, low.y, whole.Right(), high.y);
        top = low.y;
    }
    paint(whole.x, whole.y, whole.Right(), top);
}
