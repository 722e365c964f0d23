/*
 * Arranges rich text into placed letters, picks their glyph shapes for the present screen scale,
 * and draws them in up to three passes. Setters that affect the arrangement drop the layout, and
 * the next call that needs it builds another through Arranged. Draw then lets Sharpen fill in the
 * shapes before DrawLetters reads them. Letters, places and shapes are parallel arrays with one
 * index, and the shape pointers are looked up again when the atlas changes its age.
 */
#include "engine/draw/text.h"

#include <limits>

#include "engine/draw/glyph_atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/text_lines.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

namespace {

// Grey acts on pictures, not on what they are tinted with; but letters are all tint.
Colour Greyed(const Colour& colour, float share) {
    // The weights add up to 1, so white stays white and pure red becomes a grey of .299.
    const float light = colour.r * .299f + colour.g * .587f + colour.b * .114f;
    return Lerp(colour, {light, light, light, colour.a}, share);
}

// What lies behind greyed letters has the colour of a grey button's lip.
constexpr Colour greyRim{0xA5 / 255.f, 0x8C / 255.f, 0x72 / 255.f};

// Null where there is nothing to draw: a space, a picture, or no outline.
struct Shapes {
    const GlyphAtlas::Glyph* plain = nullptr;
    const GlyphAtlas::Glyph* outlined = nullptr;
};

constexpr float boldness = 0.014f;  // of the font size, on each side of a stroke

}  // namespace

struct Text::Layout {
    std::vector<Letter> letters;
    TextLines set;
    std::vector<Vec2> places;  // on the baseline, in the node's own coordinates
    Rect around;               // all that is drawn, shadow and outline too
    Vec2 room;
    std::vector<Shapes> shapes;  // of each letter, for the scale it was last drawn at
    uint32_t atlasAge = 0;
    uint64_t serial = 0;  // tells it from those before it
};

// Once over all letters: the shadow, then the outline, then the letters themselves.
struct Text::Pass {
    bool outlined = false;
    Vec2 offset;
    Colour colour;
    bool ownColours = false;
    float snap = 0;  // pixels a unit, when letters are put on whole pixels
};

void Text::SetText(std::string to) {
    // Setting the same text in every frame keeps the layout.
    if (to == text) return;
    text = std::move(to);
    layout = nullptr;
    node->RequestLayout();
}

void Text::SetFontSize(float to) {
    if (to == size) return;
    size = to;
    layout = nullptr;
    node->RequestLayout();
}

void Text::SetAlign(Align to) {
    // No RequestLayout here: PreferredSize doesn't depend on the alignment.
    align = to;
    layout = nullptr;
}

void Text::SetFont(std::string name) {
    font = std::move(name);
    layout = nullptr;
    node->RequestLayout();
}

void Text::SetBold() {
    // Taken from the size at this moment, .84 at size 60; a later SetFontSize doesn't change it,
    // so set the size first.
    weight = size * boldness;
    layout = nullptr;
}

// Counts spaces, pictures and line breaks too, and keeps the layout.
void Text::SetVisibleLetters(int count) { visibleLetters = count; }
int Text::LetterCount() const { return static_cast<int>(Arranged().letters.size()); }

void Text::OnRectChanged() {
    if (layout && layout->room != node->Size()) layout = nullptr;
}

Vec2 Text::PreferredSize() const {
    // Measured at the full size, before any shrinking by shrinkTo.
    const float room = wrap ? node->Size().x : std::numeric_limits<float>::infinity();
    const TextLines set = TextLines::Set(ReadRichText(text, size), Font::Named(font), leading, room);
    return {set.width, set.height};
}

Text::Layout& Text::Arranged() const {
    if (layout) return *layout;
    layout = std::make_shared<Layout>();
    Layout& made = *layout;
    static uint64_t lastSerial = 0;
    made.serial = ++lastSerial;
    made.room = node->Size();
    Font& face = Font::Named(font);
    const float room = wrap ? made.room.x : std::numeric_limits<float>::infinity();
    const std::vector<Letter> letters = ReadRichText(text, size);
    // Size 60 with shrinkTo 30 gives .5: the loop tries 1, .96, .92 and so on, and stops at .5
    // even if the text still doesn't fit. Without shrinkTo it runs once.
    const float least = shrinkTo > 0 ? std::min(1.f, shrinkTo / size) : 1;
    for (float scale = 1;; scale = std::max(scale * 0.96f, least)) {
        // Starts from the unscaled letters, or the scales would multiply up.
        made.letters = letters;
        for (Letter& letter : made.letters) letter.size *= scale;
        made.set = TextLines::Set(made.letters, face, leading, room);
        const float spare = (leading - 1) * size * scale;  // nothing is drawn there
        // A word split in its middle counts as not fitting, so shrinking is tried first.
        const bool fits =
            made.set.width <= made.room.x && made.set.height - spare <= made.room.y && !made.set.brokeWord;
        if (fits || scale <= least) break;
    }

    const Rect rect = node->LocalRect();
    // Negative when the text is taller than its node; in the middle it then sticks out equally
    // above and below.
    const float spare = rect.height - made.set.height;
    const float top = rect.Top() - (vertical == VerticalAlign::Top      ? 0
                                    : vertical == VerticalAlign::Middle ? spare / 2
                                                                        : spare);
    made.places.resize(made.letters.size());
    float left = rect.Right(), right = rect.x;
    for (const TextLines::Line& line : made.set.lines) {
        // By ink, since punctuation and some digits carry much empty room on one side.
        const float start = align == Align::Left     ? rect.x
                            : align == Align::Centre ? rect.Centre().x - (line.left + line.right) / 2
                                                     : rect.Right() - line.right;
        // A line break belongs to no line and keeps place 0,0; it has no shape, so it isn't drawn.
        for (size_t i = line.first; i < line.end; i++)
            made.places[i] = {start + made.set.places[i], top - line.baseline};
        left = std::min(left, start + line.left);
        right = std::max(right, start + line.right);
    }
    const float reach = outline + weight + std::max(std::abs(shadow.x), std::abs(shadow.y)) + size * 0.2f;
    made.around = {left - reach, top - made.set.height - reach, right - left + 2 * reach,
                   made.set.height + 2 * reach};
    return made;
}

// Letters are drawn for the very pixels they cover, but not anew in every frame of a movement.
void Text::Sharpen(const Painter& painter, Layout& set) {
    constexpr int restFrames = 3;
    const Matrix& place = painter.ToPixels();
    const bool same = place.a == lastPlace.a && place.b == lastPlace.b && place.c == lastPlace.c &&
                      place.d == lastPlace.d && place.tx == lastPlace.tx && place.ty == lastPlace.ty;
    stillFrames = same ? std::min(stillFrames + 1, restFrames) : 0;
    lastPlace = place;
    const float now = painter.PixelsPerUnit(), before = sharpAt;
    // After three unchanged frames the exact scale is used. While moving, shapes made for 2 pixels
    // a unit serve from .9 to 2.2; beyond that they are made anew, at no less than the screen's
    // own scale.
    if (stillFrames == restFrames)
        sharpAt = now;
    else if (now > sharpAt * 1.1f || now < sharpAt * 0.45f)
        sharpAt = std::max(now, Screen::PixelsPerUnit());
    if (sharpAt == before && set.atlasAge == GlyphAtlas::Age() && set.shapes.size() == set.letters.size())
        return;

    // Noted before the lookups: if one of them changes the age, the next call looks them up again.
    set.atlasAge = GlyphAtlas::Age();
    set.shapes.assign(set.letters.size(), {});
    Font& face = Font::Named(font);
    for (size_t i = 0; i < set.letters.size(); i++) {
        const Letter& letter = set.letters[i];
        if (letter.picture || letter.code <= U' ') continue;
        const Font::Measure& measure = face.Of(letter.code);
        // In pixels: a bold letter of size 60 at 2 pixels a unit grows by 1.68 a side, plus the
        // weight.
        const float grown = (weight + (letter.bold ? letter.size * boldness : 0)) * sharpAt;
        set.shapes[i].plain = &GlyphAtlas::Find(measure, letter.size * sharpAt, grown);
        if (outline > 0)
            set.shapes[i].outlined =
                &GlyphAtlas::Find(measure, letter.size * sharpAt, grown + outline * sharpAt);
    }
}

void Text::DrawLetters(Painter& painter, const Layout& set, const Pass& pass) const {
    const size_t count = visibleLetters < 0
                             ? set.letters.size()
                             : std::min(set.letters.size(), static_cast<size_t>(visibleLetters));
    // Glyph boxes are in pixels at sharpAt; this takes them back to units.
    const float unit = 1 / sharpAt;
    for (size_t i = 0; i < count; i++) {
        const Letter& letter = set.letters[i];
        Vec2 at = set.places[i] + pass.offset;
        // Pictures come in the last pass alone, without shadow or outline. The .05 on the left is
        // half of the .1 that WidthOf adds.
        if (letter.picture && pass.ownColours) {
            const Vec2 own = letter.picture->Size();
            const Vec2 scaled = own * (letter.size / own.y);
            const Vec2 middle = at + Vec2{scaled.x / 2 + letter.size * .05f, letter.size * .37f};
            painter.Stretched(*letter.picture, Rect::Around(middle, scaled), {1, 1, 1, pass.colour.a});
        }
        const GlyphAtlas::Glyph* const shape = pass.outlined ? set.shapes[i].outlined : set.shapes[i].plain;
        if (!shape || !shape->page) continue;
        if (pass.snap > 0) {
            const Vec2 pixel = painter.ToPixels() * at;
            // With 2 pixels a unit, a letter at pixel 10.3 moves by -.3 / 2 = -.15 units.
            at += Vec2{std::round(pixel.x) - pixel.x, std::round(pixel.y) - pixel.y} / pass.snap;
        }
        const Colour colour =
            pass.ownColours && letter.hasColour ? letter.colour.Faded(pass.colour.a) : pass.colour;
        painter.Picture(shape->page,
                        {at.x + shape->low.x * unit, at.y + shape->low.y * unit, shape->size.x * unit,
                         shape->size.y * unit},
                        pass.ownColours ? Greyed(colour, Grey()) : colour, shape->shares);
    }
}

void Text::Draw(Painter& painter) {
    if (text.empty() || size <= 0) return;
    Layout& set = Arranged();
    if (!painter.IsVisible(set.around)) return;
    const Colour rim = Grey() > 0 ? greyRim : outlineColour;
    const Colour shade = Grey() > 0 ? greyRim.Faded(shadowColour.a) : shadowColour;
    // The serial stands for what the layout holds; the rest can change without a new one.
    // Returning here also skips Sharpen, so stillFrames doesn't count on.
    if (painter.Glances({Painter::AsNote(set.serial), static_cast<float>(visibleLetters), outline, shadow.x,
                         shadow.y,                                                            //
                         colour.r, colour.g, colour.b, colour.a, rim.r, rim.g, rim.b, rim.a,  //
                         shade.r, shade.g, shade.b, shade.a}))
        return;
    Sharpen(painter, set);
    const Matrix& m = painter.ToPixels();
    // Snapping needs an upright, evenly scaled node that has rested a frame, with shapes made for
    // exactly this scale; in a movement, rounding would make letters jitter.
    const bool snaps = stillFrames > 0 && sharpAt == painter.PixelsPerUnit() && m.b == 0 && m.c == 0 &&
                       m.a > 0 && m.a == m.d;
    Pass pass;
    pass.snap = snaps ? m.a : 0;
    // Holds for the shadow too, so it has the outline's fuller shape.
    pass.outlined = outline > 0;
    if (shadow != Vec2{}) {
        pass.offset = shadow;
        pass.colour = shade.Faded(colour.a);
        DrawLetters(painter, set, pass);
    }
    pass.offset = {};
    if (outline > 0) {
        pass.colour = rim.Faded(colour.a);
        DrawLetters(painter, set, pass);
    }
    pass.outlined = false;
    pass.colour = colour;
    pass.ownColours = true;
    DrawLetters(painter, set, pass);
}
