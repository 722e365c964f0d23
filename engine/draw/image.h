#pragma once
#include "engine/draw/graphic.h"

// A sprite: as it is, stretched between its borders, tiled, or filled up to a share.
class Image : public Graphic {
public:
    enum class Kind { Simple, Sliced, Tiled, Bar, BarUp, Ring };  // the last three show `fill` of it

    const Sprite& GetSprite() const { return sprite; }
    void SetSprite(const Sprite& to);
    float Fill() const { return fill; }
    void SetFill(float share) { fill = share; }
    void SetNativeSize();  // the node takes the sprite's size
    Vec2 PreferredSize() const override { return sprite.Size(); }
    void Draw(Painter& painter) override;
    void ForEachPicture(const std::function<void(const Texture&)>& call) const override {
        call(sprite.texture);
    }

protected:
    Sprite sprite;
    Kind kind = Kind::Simple;  // a sprite with borders is sliced by itself
    float fill = 1;
    bool keepShape = false;  // inside the rectangle, in the sprite's own proportions

    FIELDS_WITH(Graphic, sprite, kind, fill, keepShape)
};
template <>
inline constexpr std::string_view EnumNames<Image::Kind>[] = {"simple", "sliced", "tiled",
                                                              "bar",    "bar-up", "ring"};

// A texture, or a window of it given as shares from its lower left corner. Without a texture it shows its
// colour.
class RawImage : public Graphic {
public:
    const Texture& GetTexture() const { return texture; }
    void SetTexture(const Texture& to) { texture = to; }
    void SetWindow(Rect shares) { window = shares; }
    Vec2 PreferredSize() const override { return texture.Size(); }
    void Draw(Painter& painter) override;
    void ForEachPicture(const std::function<void(const Texture&)>& call) const override { call(texture); }

protected:
    Texture texture;
    Rect window{0, 0, 1, 1};
    float corner = 0;    // radius of rounded corners, canvas units
    bool cover = false;  // cut to the rectangle's proportions rather than stretched

    FIELDS_WITH(Graphic, texture, window, corner, cover)
};
