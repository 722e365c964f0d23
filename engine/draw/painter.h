#pragma once
#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

#include "engine/draw/sprite.h"

class Frame;

// What graphics draw with. Places are in the own coordinates of the graphic's node; the screen's scale,
// clipping and the alpha of groups around it are taken care of. Places in a texture are shares from its lower
// left corner.
class Painter {
public:
    struct Corner {
        Vec2 at;
        Vec2 share;
        Colour colour;
    };
    enum class Blend { Normal, Add };
    // A gap in a dark sheet: a circle when the radius is half its size, sharp without softness.
    struct Hole {
        Rect rect;
        float radius = 0;
        float softness = 0;  // width of the fading edge, outside the rectangle
        Sprite shape;        // only where this picture is opaque, if there is one
    };

    // ---- for what is drawn next, until the end of this graphic
    void SetBlend(Blend to) { blend = to; }

    // ---- plain shapes
    void Fill(const Rect& rect, const Colour& colour, float radius = 0);
    void FillAround(const Rect& rect, std::span<const Hole> holes, const Colour& colour);  // up to 4 holes
    void Picture(const Texture& texture, const Rect& at, const Colour& colour,
                 const Rect& shares = {0, 0, 1, 1}, float radius = 0);
    // Triangles of any kind, three indices each. Without a texture they show their colours.
    void Triangles(const Texture& texture, std::span<const Corner> corners,
                   std::span<const uint16_t> indices);

    // ---- sprites; `at` is the rectangle without the margin, which reaches beyond it
    void Stretched(const Sprite& sprite, const Rect& at, const Colour& colour);
    void Sliced(const Sprite& sprite, const Rect& at, const Colour& colour);
    void Tiled(const Sprite& sprite, const Rect& at, const Colour& colour);
    // The first `share` of it: from the left, from below, or clockwise from the top.
    void Bar(const Sprite& sprite, const Rect& at, const Colour& colour, float share);
    void BarUp(const Sprite& sprite, const Rect& at, const Colour& colour, float share);
    void Ring(const Sprite& sprite, const Rect& at, const Colour& colour, float share);

    // ---- for graphics that care about the glass
    const Matrix& ToPixels() const { return toPixels; }  // from the lower left corner of the screen
    float PixelsPerUnit() const;                         // of this node, with all scales around it
    bool IsVisible(const Rect& rect) const;              // could any of it be seen?
    bool HidesAll(const Rect& rect) const;               // would it hide the whole screen if it were opaque?
    // For a graphic of many pieces. When the renderer only glances whether the screen is still the same, this
    // takes all numbers that its look depends on, and gives true: then it needn't draw.
    bool Glances(std::initializer_list<float> look);
    static float AsNote(uint64_t count) { return static_cast<float>(count % (1 << 24)); }  // still exact
    Frame& GetFrame() { return frame; }

private:
    friend class StageWalk;
    explicit Painter(Frame& frame) : frame(frame) {}
    // Is there anything to draw, and its picture at hand?
    bool Shows(const Texture& texture, const Rect& at, const Colour& colour) const;
    void Quad(const Texture& texture, const Rect& at, const Rect& shares, const Colour& colour);

    Frame& frame;
    Matrix toPixels;
    float alpha = 1;  // of all groups around
    float grey = 0;
    Blend blend = Blend::Normal;
};
