/*
 * Derives the picture's rectangle from the node's width and paints it whole, or as up to four
 * strips around the gap. Both methods mark the texture as plain before they pass it on.
 */
#include "game/homescene/map/scenery_image.h"

#include "engine/draw/painter.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"

// It has to be known before the picture goes to the card.
void SceneryImage::ForEachPicture(const std::function<void(const Texture&)>& call) const {
    if (sprite) sprite.texture.data->isPlain = true;
    Image::ForEachPicture(call);
}

void SceneryImage::Draw(Painter& painter) {
    if (!sprite) return;
    const Rect own = node->LocalRect();
    // A sprite of 500 x 800 on a node 1000 wide becomes 1600 high, whatever the node's own height.
    const float height = own.width * sprite.Size().y / sprite.Size().x;
    const Rect whole{own.x, own.Top() - height, own.width, height};
    sprite.texture.data->isPlain = true;
    if (!sprite.texture.data->IsReady()) painter.Fill(whole, untilReady);

    const auto draw = [&](const Rect& part) {
        // A gap that reaches the picture's edge leaves a strip without size, which is dropped
        // here.
        if (part.width <= 0 || part.height <= 0) return;
        painter.Picture(sprite.texture, part, colour,
                        {(part.x - whole.x) / whole.width, (part.y - whole.y) / whole.height,
                         part.width / whole.width, part.height / whole.height});
    };
    if (!gap.Overlaps(whole) || gap.width <= 0) return draw(whole);
    const Rect hole = gap.Intersection(whole);
    // The strips below and above take the full width, those at the sides just the hole's height,
    // so they don't overlap.
    draw({whole.x, whole.y, whole.width, hole.y - whole.y});
    draw({whole.x, hole.Top(), whole.width, whole.Top() - hole.Top()});
    draw({whole.x, hole.y, hole.x - whole.x, hole.height});
    draw({hole.Right(), hole.y, whole.Right() - hole.Right(), hole.height});
}
