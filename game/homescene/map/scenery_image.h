#pragma once
#include "engine/draw/image.h"

// A large picture of the map: sky, land, a slice of the house. It is as wide as its node and hangs from the
// node's upper edge in its own proportions, so a theme may bring one of any height and sharpness.
class SceneryImage : public Image {
public:
    void Draw(Painter& painter) override;
    void ForEachPicture(const std::function<void(const Texture&)>& call) const override;

private:
    // Not drawn, since the rooms lie there: phones are slow at filling the screen again and again.
    Rect gap;                       // in the node's own coordinates
    Colour untilReady{0, 0, 0, 0};  // stands in while the picture is decoded
    FIELDS_WITH(Image, gap, untilReady)
};
