/*
 * Turns rectangles, sprites and triangles into vertices and indices in pixels, written straight
 * into pieces that the frame hands out. A drawing call first asks Shows, which also starts the
 * loading of its texture, then takes a piece of exactly the size it will fill. Most sprite shapes
 * end in Quad; slices, round or turned pictures and rings build meshes of their own. What has no
 * texture uses a white one, so that its colour alone shows. The transform, alpha, grey and blend
 * of the painter apply to all of it.
 */
#include "engine/draw/painter.h"

#include <array>
#include <numbers>

#include "engine/draw/frame.h"
#include "engine/draw/texture_data.h"

namespace {

// A vertex's colour, already multiplied by its alpha, with the share of grey beside it.
struct Ink {
    uint16_t colour[4];
    uint8_t grey;
};

// Channels up to 4 fit, for light brighter than white: 4 * 16383.75 is 65535, the most that 16
// bits hold, and 1 becomes 16383. Without the clamp a larger value would overflow the conversion.
uint16_t Packed(float channel) { return static_cast<uint16_t>(std::clamp(channel, 0.f, 4.f) * 16383.75f); }

// Light that adds itself to what is behind hides nothing of it: then the packed alpha is 0.
Ink MakeInk(const Colour& colour, float alpha, float grey, Painter::Blend blend) {
    const float a = std::clamp(colour.a * alpha, 0.f, 1.f);
    const float hides = blend == Painter::Blend::Add ? 0 : a;
    return {{Packed(colour.r * a), Packed(colour.g * a), Packed(colour.b * a), Packed(hides)},
            static_cast<uint8_t>(std::clamp(grey, 0.f, 1.f) * 255)};
}

// Here uv runs from 0 to 1 over the whole texture, with v downwards from its upper edge, and is
// then mapped into the piece's own part. Callers turn their shares round before they come here.
void Put(const Frame::Piece& piece, size_t vertex, Vec2 at, Vec2 uv, const Ink& ink) {
    const Rect& part = piece.part;
    piece.vertices[vertex] = {at.x,
                              at.y,
                              part.x + uv.x * part.width,
                              part.y + uv.y * part.height,
                              {ink.colour[0], ink.colour[1], ink.colour[2], ink.colour[3]},
                              ink.grey,
                              piece.texture,
                              {}};
}

// Two triangles share the diagonal from the first to the third vertex, so the four must be put in
// order around the edge. With firstVertex 8, quad 1 gets 12, 13, 14 and 12, 14, 15.
void QuadIndices(const Frame::Piece& piece, size_t quad) {
    const uint32_t first = piece.firstVertex + static_cast<uint32_t>(quad) * 4;
    uint32_t* const i = piece.indices + quad * 6;
    i[0] = first, i[1] = first + 1, i[2] = first + 2, i[3] = first, i[4] = first + 2, i[5] = first + 3;
}

// In pixels. The determinant is negative for a mirrored node, hence the absolute value.
float Area(const Matrix& m, const Rect& rect) {
    return std::abs((m.a * m.d - m.b * m.c) * rect.width * rect.height);
}

// True when edges stay parallel to the screen's: no turn, or a quarter turn. The zeros must be
// exact, so the slightest slant takes the way with soft edges.
bool IsUpright(const Matrix& m) { return (m.b == 0 && m.c == 0) || (m.a == 0 && m.d == 0); }

}  // namespace

float Painter::PixelsPerUnit() const {
    // The root of how much areas grow. Uneven scales give their geometric mean: 2 across and 8 up
    // count as 4.
    return std::sqrt(std::abs(toPixels.a * toPixels.d - toPixels.b * toPixels.c));
}

bool Painter::IsVisible(const Rect& rect) const {
    // A turned rectangle is a corner and two edges leading away from it. Adding their positive
    // parts gives its furthest reach to one side, adding the negative parts the other. This tests
    // the box around it, so a slanted one may count as visible though just its box touches the
    // clip.
    const Vec2 p = toPixels * rect.Min();
    const Vec2 across{toPixels.a * rect.width, toPixels.b * rect.width};
    const Vec2 up{toPixels.c * rect.height, toPixels.d * rect.height};
    const Rect& box = frame.CurrentClip().box;
    return p.x + std::max(across.x, 0.f) + std::max(up.x, 0.f) > box.x &&
           p.x + std::min(across.x, 0.f) + std::min(up.x, 0.f) < box.Right() &&
           p.y + std::max(across.y, 0.f) + std::max(up.y, 0.f) > box.y &&
           p.y + std::min(across.y, 0.f) + std::min(up.y, 0.f) < box.Top();
}

bool Painter::HidesAll(const Rect& rect) const {
    const Rect& box = frame.CurrentClip().box;
    const Vec2 low = toPixels * rect.Min(), high = toPixels * Vec2{rect.Right(), rect.Top()};
    // Half a pixel of tolerance on each side absorbs rounding. Masks, a smaller clip, a group's
    // alpha or a slant could all let something behind show through, so they rule it out.
    return IsUpright(toPixels) && alpha >= 1 && frame.CurrentClip().maskCount == 0 &&
           box.Size() == frame.Pixels() && std::min(low.x, high.x) < 0.5f && std::min(low.y, high.y) < 0.5f &&
           std::max(low.x, high.x) > box.width - 0.5f && std::max(low.y, high.y) > box.height - 0.5f;
}

bool Painter::Glances(std::initializer_list<float> look) {
    if (!frame.IsGlance()) return false;
    const Matrix& m = toPixels;
    // The caller's numbers and the painter's state go in together, as a change in either alters
    // the look.
    frame.Note(look);
    frame.Note(std::array{m.a, m.b, m.c, m.d, m.tx, m.ty, alpha, grey, AsNote(uint64_t(blend))});
    return true;
}

bool Painter::Shows(const Texture& texture, const Rect& at, const Colour& colour) const {
    // This comes before Prepare, so a fully transparent graphic doesn't load its picture.
    if (colour.a * alpha <= 0) return false;
    const bool visible = IsVisible(at);
    if (!texture) return visible;
    // Asked for even outside the clip, so that a picture about to scroll in may be ready by then.
    texture.data->Prepare();
    if (texture.data->IsReady()) return visible && !texture.data->IsClear();
    // One that has failed isn't reported as missing, since waiting for it would be in vain.
    if (visible && !texture.data->HasFailed()) frame.Miss();
    return false;
}

void Painter::Quad(const Texture& texture, const Rect& at, const Rect& shares, const Colour& colour) {
    if (!Shows(texture, at, colour)) return;
    const float area = Area(toPixels, at);
    // Has to come before Add, or this quad would be among what is dropped. The cheap comparison of
    // areas goes first and spares most quads the full test.
    if (area > frame.Pixels().x * frame.Pixels().y * 0.99f && blend == Blend::Normal && colour.a >= 1 &&
        (!texture || texture.data->IsOpaque()) && HidesAll(at))
        frame.DropAllBehind();
    const Frame::Piece piece = frame.Add(texture ? *texture.data : TextureData::White(), area, 4, 6);
    const Ink ink = MakeInk(colour, alpha, grey, blend);
    // Shares count upwards, texture rows downwards: a window from 0.25 to 0.5 of the height runs
    // from 0.5 at its top to 0.75 at its bottom.
    const float left = shares.x, right = shares.Right(), top = 1 - shares.Top(), bottom = 1 - shares.y;
    Put(piece, 0, toPixels * at.Min(), {left, bottom}, ink);
    Put(piece, 1, toPixels * Vec2{at.Right(), at.y}, {right, bottom}, ink);
    Put(piece, 2, toPixels * Vec2{at.Right(), at.Top()}, {right, top}, ink);
    Put(piece, 3, toPixels * Vec2{at.x, at.Top()}, {left, top}, ink);
    QuadIndices(piece, 0);
}

void Painter::Triangles(const Texture& texture, std::span<const Corner> corners,
                        std::span<const uint16_t> triangles) {
    if (alpha <= 0 || corners.empty() || triangles.empty()) return;
    Rect around{corners[0].at.x, corners[0].at.y, 0, 0};
    for (const Corner& corner : corners) {
        // Both are taken before x and y move, because Right() and Top() are computed from them.
        const float right = std::max(around.Right(), corner.at.x), top = std::max(around.Top(), corner.at.y);
        around.x = std::min(around.x, corner.at.x);
        around.y = std::min(around.y, corner.at.y);
        around.width = right - around.x;
        around.height = top - around.y;
    }
    if (!Shows(texture, around, {})) return;
    const Frame::Piece piece = frame.Add(texture ? *texture.data : TextureData::White(),
                                         Area(toPixels, around), corners.size(), triangles.size());
    for (size_t i = 0; i < corners.size(); i++)
        Put(piece, i, toPixels * corners[i].at, {corners[i].share.x, 1 - corners[i].share.y},
            MakeInk(corners[i].colour, alpha, grey, blend));
    // The caller counts from its own first corner, the index buffer from the piece's firstVertex.
    for (size_t i = 0; i < triangles.size(); i++) piece.indices[i] = piece.firstVertex + triangles[i];
}

// ---- plain shapes

void Painter::Fill(const Rect& rect, const Colour& colour, float radius) {
    Picture({}, rect, colour, {0, 0, 1, 1}, radius);
}

// A fan with a fringe one pixel wide that fades out: smooth edges at any angle, without another shader.
void Painter::Picture(const Texture& texture, const Rect& at, const Colour& colour, const Rect& shares,
                      float radius) {
    // Sharp upright pictures need no fringe, and just this way can drop what lies behind them.
    if (radius <= 0 && IsUpright(toPixels)) return Quad(texture, at, shares, colour);
    if (!Shows(texture, at, colour) || at.width <= 0 || at.height <= 0) return;

    constexpr int mostSteps = 16;
    // One pixel in the node's units. The lower bound avoids a division by zero when the node is
    // scaled to nothing.
    const float pixel = 1 / std::max(PixelsPerUnit(), 1e-6f);
    const float round = std::min({std::max(radius, 0.f), at.width / 2, at.height / 2});
    // Points per corner grow with the root of the radius in pixels: 16 pixels give 4 * 1.5 + 2 =
    // 8, and 100 give 17, cut to 16. A sharp corner needs one.
    const int steps = round > 0 ? std::clamp(int(std::sqrt(round / pixel) * 1.5f) + 2, 3, mostSteps) : 1;
    const size_t rim = size_t(steps) * 4;
    // An inner and an outer ring plus the centre, and three triangles for each point of the rim.
    // With 8 steps the rim has 32 points, which makes 65 vertices and 288 indices.
    const Frame::Piece piece =
        frame.Add(texture ? *texture.data : TextureData::White(), Area(toPixels, at), rim * 2 + 1, rim * 9);
    const Ink ink = MakeInk(colour, alpha, grey, blend), none{{0, 0, 0, 0}, ink.grey};
    const auto put = [&](size_t i, Vec2 p, const Ink& in) {
        // The outer ring lies beyond the rectangle. Clamped, it repeats the picture's edge instead
        // of reaching into what lies next to it in the texture.
        const float x = std::clamp((p.x - at.x) / at.width, 0.f, 1.f);
        const float y = std::clamp((p.y - at.y) / at.height, 0.f, 1.f);
        Put(piece, i, toPixels * p, {shares.x + x * shares.width, 1 - shares.y - y * shares.height}, in);
    };
    size_t i = 0;
    for (int corner = 0; corner < 4; corner++) {
        // Counterclockwise from the upper right, in step with the angle below, so that the points
        // form one unbroken ring.
        const Vec2 middle{corner == 0 || corner == 3 ? at.Right() - round : at.x + round,
                          corner < 2 ? at.Top() - round : at.y + round};
        for (int step = 0; step < steps; step++, i++) {
            const float share = steps > 1 ? float(step) / float(steps - 1) : 0.5f;
            const float angle = (float(corner) + share) * std::numbers::pi_v<float> / 2;
            // Without a radius the corner moves along both axes alike.
            const float reach = steps > 1 ? 1 : std::numbers::sqrt2_v<float>;
            const Vec2 away{std::cos(angle) * reach, std::sin(angle) * reach};
            // Half a pixel inwards at full strength, half a pixel outwards at none: the true edge
            // lies midway, and the shape keeps its apparent size.
            put(i, middle + away * (round - pixel / 2), ink);
            put(rim + i, middle + away * (round + pixel / 2), none);
        }
    }
    put(rim * 2, at.Centre(), ink);
    uint32_t* index = piece.indices;
    for (size_t k = 0; k < rim; k++) {
        // The remainder joins the last point to the first and closes the ring.
        const auto in = piece.firstVertex + uint32_t(k), next = piece.firstVertex + uint32_t((k + 1) % rim);
        const auto out = in + uint32_t(rim), nextOut = next + uint32_t(rim);
        for (const uint32_t n :
             {piece.firstVertex + uint32_t(rim * 2), in, next, in, out, nextOut, in, nextOut, next})
            *index++ = n;
    }
}

// Cuts the holes by adding them as masks to a copy of the current clip, under which one plain Fill
// is drawn.
void Painter::FillAround(const Rect& rect, std::span<const Hole> holes, const Colour& colour) {
    Frame::Clip clip = frame.CurrentClip();
    const float pixelsPerUnit = PixelsPerUnit();
    for (const Hole& hole : holes) {
        // Masks that the clip already had take up places too, so fewer holes may fit; those left
        // over are not cut.
        if (clip.maskCount == Frame::masksPerCall) break;
        Frame::Mask& mask = clip.masks[size_t(clip.maskCount++)];
        mask = {};
        // Read from right to left: from pixels back to the node's units, the hole's centre to
        // zero, then scaled up to pixels. Sizes below are therefore in pixels too: 40 by 20 units
        // at 3 pixels each give a half size of 60 by 30.
        mask.toMask = Matrix::Place({}, 0, {pixelsPerUnit, pixelsPerUnit}) *
                      Matrix::Place(hole.rect.Centre() * -1, 0, {1, 1}) * toPixels.Inverse();
        mask.halfSize = hole.rect.Size() * (pixelsPerUnit / 2);
        mask.radius = std::min({hole.radius * pixelsPerUnit, mask.halfSize.x, mask.halfSize.y});
        mask.softness = hole.softness * pixelsPerUnit;
        mask.isHole = true;
        // Leaving here is still before PushClip, so the clips stay balanced; nothing of the sheet
        // is drawn.
        if (hole.shape && !frame.SetShape(mask, hole.shape)) return;
    }
    frame.PushClip(clip);
    Fill(rect, colour);
    frame.PopClip();
}

// ---- sprites

void Painter::Stretched(const Sprite& sprite, const Rect& at, const Colour& colour) {
    Quad(sprite.texture, sprite.WithMargin(at), sprite.Shares(), colour);
}

void Painter::Sliced(const Sprite& sprite, const Rect& at, const Colour& colour) {
    // Without borders there is nothing to keep unstretched, and one quad does.
    if (sprite.border == Rect{}) return Stretched(sprite, at, colour);
    const float unit = 1 / sprite.pixelsPerUnit;
    const Rect margin = sprite.margin, border = sprite.border;
    // In margins and borders, x and y are the left and lower widths, width and height the right
    // and upper ones.
    const Rect whole{at.x - margin.x * unit, at.y - margin.y * unit,
                     at.width + (margin.x + margin.width) * unit,
                     at.height + (margin.y + margin.height) * unit};
    if (!sprite || !Shows(sprite.texture, whole, colour)) return;
    const Rect& p = sprite.pixels;
    // Stands after Shows, so that a mere glance still asks for the texture. Every number used
    // below that can change the mesh belongs in this list.
    if (Glances({AsNote(sprite.texture.data->serial), p.x, p.y, p.width, p.height, border.x, border.y,
                 border.width, border.height, unit, whole.x, whole.y, whole.width, whole.height, colour.r,
                 colour.g, colour.b, colour.a}))
        return;

    // Where the four cuts lie along one axis; borders too wide for the space share it.
    const auto cuts = [unit](float from, float length, float low, float high) {
        // Borders of 20 and 20 in a length of 30, at unit 1, get a fit of 0.75: the cuts lie at 0,
        // 15, 15 and 30, and the middle vanishes.
        const float fit = std::min(1.f, length / std::max((low + high) * unit, 1e-6f)) * unit;
        return std::array{from, from + low * fit, from + length - high * fit, from + length};
    };
    const auto xs = cuts(whole.x, whole.width, border.x, border.width);
    const auto ys = cuts(whole.y, whole.height, border.y, border.height);
    const Vec2 texture = sprite.texture.Size();
    // The cuts in the texture aren't squeezed along, so narrowed borders still show their whole
    // picture.
    const std::array us{p.x / texture.x, (p.x + border.x) / texture.x, (p.Right() - border.width) / texture.x,
                        p.Right() / texture.x};
    const std::array vs{p.y / texture.y, (p.y + border.y) / texture.y, (p.Top() - border.height) / texture.y,
                        p.Top() / texture.y};

    const bool fringed = !IsUpright(toPixels);
    // The outer points of the 4 by 4 grid in order around it, numbered y * 4 + x; 5, 6, 9 and 10
    // are inside.
    constexpr std::array<uint32_t, 12> rim{0, 1, 2, 3, 7, 11, 15, 14, 13, 12, 8, 4};
    // Nine cells of 6 indices make 54. The fringe adds 12 vertices and 12 quads, so 28 and 126.
    const Frame::Piece piece =
        frame.Add(*sprite.texture.data, Area(toPixels, whole), fringed ? 28 : 16, fringed ? 126 : 54);
    const Ink ink = MakeInk(colour, alpha, grey, blend);
    for (size_t y = 0; y < 4; y++)
        for (size_t x = 0; x < 4; x++)
            Put(piece, y * 4 + x, toPixels * Vec2{xs[x], ys[y]}, {us[x], 1 - vs[y]}, ink);
    uint32_t* index = piece.indices;
    for (uint32_t y = 0; y < 3; y++)
        for (uint32_t x = 0; x < 3; x++) {
            const uint32_t low = piece.firstVertex + y * 4 + x;
            for (const uint32_t n : {low, low + 1, low + 5, low, low + 5, low + 4}) *index++ = n;
        }
    if (!fringed) return;
    // Turned edges would show steps: they fade out over the next pixel.
    const float pixel = 1 / PixelsPerUnit();
    for (uint32_t i = 0; i < 12; i++) {
        const uint32_t x = rim[i] % 4, y = rim[i] / 4, next = (i + 1) % 12;
        // Corners move along both axes, points between them just outwards: number 7 has x 3 and y
        // 1, and goes right.
        const Vec2 away{x == 0 ? -pixel : x == 3 ? pixel : 0, y == 0 ? -pixel : y == 3 ? pixel : 0};
        Put(piece, 16 + i, toPixels * (Vec2{xs[x], ys[y]} + away), {us[x], 1 - vs[y]},
            {{0, 0, 0, 0}, ink.grey});
        for (const uint32_t n : {rim[i], 16 + i, 16 + next, rim[i], 16 + next, rim[next]})
            *index++ = piece.firstVertex + n;
    }
}

void Painter::Tiled(const Sprite& sprite, const Rect& at, const Colour& colour) {
    const Vec2 tile = sprite.Size();
    // A tile without width or height would keep the loops below from ending.
    if (!sprite || tile.x <= 0 || tile.y <= 0) return;
    const Rect shares = sprite.Shares();
    for (float y = at.y; y < at.Top(); y += tile.y)
        for (float x = at.x; x < at.Right(); x += tile.x) {
            // The last tile is cut, not squeezed: tiles of 100 in a width of 250 leave 0.5 for the
            // third, in the rectangle and in the texture alike.
            const Vec2 part{std::min(1.f, (at.Right() - x) / tile.x), std::min(1.f, (at.Top() - y) / tile.y)};
            Quad(sprite.texture, {x, y, tile.x * part.x, tile.y * part.y},
                 {shares.x, shares.y, shares.width * part.x, shares.height * part.y}, colour);
        }
}

void Painter::Bar(const Sprite& sprite, const Rect& at, const Colour& colour, float share) {
    share = std::clamp(share, 0.f, 1.f);
    // With borders its ends stay whole, however short it is.
    if (share > 0 && sprite.border != Rect{})
        return Sliced(sprite, {at.x, at.y, at.width * share, at.height}, colour);
    Rect whole = sprite.WithMargin(at), shares = sprite.Shares();
    // Rectangle and window shrink together, so the picture is uncovered from the left rather than
    // squeezed. A quarter of 200 units shows the left quarter of the sprite in 50.
    whole.width *= share;
    shares.width *= share;
    if (share > 0) Quad(sprite.texture, whole, shares, colour);
}

void Painter::BarUp(const Sprite& sprite, const Rect& at, const Colour& colour, float share) {
    share = std::clamp(share, 0.f, 1.f);
    if (share > 0 && sprite.border != Rect{})
        return Sliced(sprite, {at.x, at.y, at.width, at.height * share}, colour);
    Rect whole = sprite.WithMargin(at), shares = sprite.Shares();
    // Both start at the lower edge, so the bar grows upwards from there.
    whole.height *= share;
    shares.height *= share;
    if (share > 0) Quad(sprite.texture, whole, shares, colour);
}

void Painter::Ring(const Sprite& sprite, const Rect& at, const Colour& colour, float share) {
    if (share >= 1) return Stretched(sprite, at, colour);
    if (share <= 0) return;
    // Clockwise from the top: the corners passed on the way, then the place where the hand stands.
    const Rect whole = sprite.WithMargin(at), shares = sprite.Shares();
    // The centre, the top, up to four corners and the hand make 7 points, and a fan over them has
    // at most 5 triangles.
    std::array<Corner, 7> corners;
    std::array<uint16_t, 15> triangles;
    size_t count = 0;
    const auto add = [&](Vec2 p) {
        corners[count++] = {{whole.x + whole.width * p.x, whole.y + whole.height * p.y},
                            {shares.x + shares.width * p.x, shares.y + shares.height * p.y},
                            colour};
    };
    add({.5f, .5f});
    add({.5f, 1});
    constexpr Vec2 passed[] = {{1, 1}, {1, 0}, {0, 0}, {0, 1}};
    // The hand passes the corners at 1/8, 3/8, 5/8 and 7/8. A share of 0.5 has passed two, and the
    // hand then points straight down.
    for (int i = 0; i < 4 && share > 0.125f + 0.25f * float(i); i++) add(passed[i]);
    const float angle = share * 2 * std::numbers::pi_v<float>;
    const Vec2 hand{std::sin(angle), std::cos(angle)};
    // Dividing by the longer component pushes the hand from the circle out to the square's edge.
    // At 0.125 both are about 0.707, and it lands in the corner (1, 1).
    add(Vec2{.5f, .5f} + hand * (.5f / std::max(std::abs(hand.x), std::abs(hand.y))));
    for (uint16_t i = 0; i + 2u < count; i++) {
        triangles[i * 3u] = 0;
        triangles[i * 3u + 1] = static_cast<uint16_t>(i + 1);
        triangles[i * 3u + 2] = static_cast<uint16_t>(i + 2);
    }
    Triangles(sprite.texture, {corners.data(), count}, {triangles.data(), (count - 2) * 3});
}
