/*
 * Draws the outer eight cells of a three-by-three grid and skips the middle one.
 */
#include "game/level/play/picture_frame.h"

#include "engine/draw/painter.h"
#include "engine/scene/node.h"

void PictureFrame::Draw(Painter& painter) {
    if (!sprite) return;
    const Rect at = node->LocalRect(), &margin = sprite.margin, &border = sprite.border;
    // In margin and border, width and height hold the thickness at the right and top, not an
    // extent.
    const Vec2 low = at.Min() - margin.Min(), high = at.Min() + at.Size() + margin.Size();
    const Vec2 pixels = sprite.texture.Size();
    const float xs[] = {low.x, low.x + border.x, high.x - border.width, high.x};
    const float ys[] = {low.y, low.y + border.y, high.y - border.height, high.y};
    // Shares of the texture: a border of 20 on 100 pixels ends at 0.2.
    const float us[] = {0, border.x / pixels.x, 1 - border.width / pixels.x, 1};
    const float vs[] = {0, border.y / pixels.y, 1 - border.height / pixels.y, 1};
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++)
            if (x != 1 || y != 1)
                painter.Picture(sprite.texture, {xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]}, colour,
                                {us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]});
}
