/*
 * Draws a sprite or a plain texture into its node's rectangle by choosing the painter's matching
 * call. Size flows the other way: a sprite of another size makes the node ask for a new layout,
 * and SetNativeSize gives the node that size.
 */
#include "engine/draw/image.h"

#include "engine/draw/painter.h"
#include "engine/scene/node.h"

void Image::SetSprite(const Sprite& to) {
    if (to == sprite) return;
    const bool sizeChanged = to.Size() != sprite.Size();
    sprite = to;
    if (sizeChanged) node->RequestLayout();
}

void Image::SetNativeSize() {
    if (sprite) node->SetSize(sprite.Size());
}

void Image::Draw(Painter& painter) {
    Rect at = node->LocalRect();
    if (!sprite) return painter.Fill(at, colour);
    // The smaller ratio keeps it inside: 100 by 50 in 200 by 200 gives min(2, 4) = 2, so 200 by
    // 100.
    if (keepShape) {
        const Vec2 own = sprite.Size();
        at = Rect::Around(at.Centre(), own * std::min(at.width / own.x, at.height / own.y));
    }
    switch (kind) {
        case Kind::Simple:
        case Kind::Sliced:
            return painter.Sliced(sprite, at, colour);
        case Kind::Tiled:
            return painter.Tiled(sprite, at, colour);
        case Kind::Bar:
            return painter.Bar(sprite, at, colour, fill);
        case Kind::BarUp:
            return painter.BarUp(sprite, at, colour, fill);
        case Kind::Ring:
            return painter.Ring(sprite, at, colour, fill);
    }
}

void RawImage::Draw(Painter& painter) {
    const Rect at = node->LocalRect();
    Rect shares = window;
    const Vec2 part = texture.Size() * window.Size();
    if (cover && part.x > 0 && part.y > 0 && at.width > 0 && at.height > 0) {
        // The larger ratio fills the rectangle: 200 by 100 in 100 by 100 gives fit 1, and shares
        // of 0.5 by 1.
        const float fit = std::max(at.width / part.x, at.height / part.y);
        shares = Rect::Around(window.Centre(),
                              window.Size() * Vec2{at.width / (part.x * fit), at.height / (part.y * fit)});
    }
    painter.Picture(texture, at, colour, shares, corner);
}
