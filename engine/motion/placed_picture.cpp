/*
 * Draws a sprite as a quad that can be moved, turned and scaled freely, and has its picture
 * decoded beforehand.
 */
#include "engine/motion/placed_picture.h"

#include <array>

#include "engine/draw/painter.h"
#include "engine/draw/texture_data.h"

void PaintPlaced(Painter& painter, const Sprite& sprite, const Matrix& place, const Colour& colour) {
    const Rect at = sprite.WithMargin(Rect::Around({}, sprite.Size())), share = sprite.Shares();
    // The corners run round the rectangle, each with the matching corner of the texture share; the
    // indices below cut it along the diagonal from 0 to 2.
    const std::array corners{
        Painter::Corner{place * Vec2{at.x, at.y}, {share.x, share.y}, colour},
        Painter::Corner{place * Vec2{at.x, at.Top()}, {share.x, share.Top()}, colour},
        Painter::Corner{place * Vec2{at.Right(), at.Top()}, {share.Right(), share.Top()}, colour},
        Painter::Corner{place * Vec2{at.Right(), at.y}, {share.Right(), share.y}, colour}};
    static constexpr std::array<uint16_t, 6> twoTriangles{0, 1, 2, 0, 2, 3};
    painter.Triangles(sprite.texture, corners, twoTriangles);
}

void Prepare(const Sprite& sprite) {
    if (sprite) sprite.texture.data->Prepare();
}
