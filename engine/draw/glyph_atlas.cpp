/*
 * Draws letters with FreeType and packs them into large one-byte-per-pixel pages, where each is
 * found again by face, glyph and size. `Find` rounds the sizes into a key and calls `Make` for a
 * new one, which renders the layers, gets a place from `PageFor` and copies the pixels there.
 * Glyphs and pages share one global atlas, which `Tidy` empties as a whole, so references from
 * `Find` last only until then.
 */
#include "engine/draw/glyph_atlas.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cstring>

#include "engine/draw/texture_data.h"

namespace {

constexpr int side = 2048;
constexpr size_t mostPages = 6;
constexpr int gap = 1;  // empty pixels around each letter: soft edges when it moves by part of a pixel

struct Key {
    FT_Face face;
    unsigned glyph, pixels, extra;  // the sizes in quarters of a pixel
    bool operator==(const Key&) const = default;
};
struct KeyHash {
    size_t operator()(const Key& key) const {
        size_t hash = std::hash<const void*>()(key.face);
        for (const unsigned part : {key.glyph, key.pixels, key.extra}) hash = hash * 1000003 ^ part;
        return hash;
    }
};

// Letters stand in rows as high as the first one in them.
struct Row {
    int y, height, used;
};
struct Page {
    std::shared_ptr<TextureData> texture;
    std::vector<Row> rows;
    int top = 0;
};

struct {
    std::unordered_map<Key, GlyphAtlas::Glyph, KeyHash> glyphs;
    std::vector<Page> pages;
    uint32_t age = 1;
} atlas;

bool FindRoom(Page& page, int width, int height, int& x, int& y) {
    Row* best = nullptr;
    // Takes the lowest row that fits without wasting much height: a letter 20 high accepts rows
    // from 20 to 29.
    for (Row& row : page.rows)
        if (row.height >= height && row.height <= height * 5 / 4 + 4 && row.used + width <= side &&
            (!best || row.height < best->height))
            best = &row;
    // No row fits, so a new one opens at the page's upper free edge; the page is refused once its
    // height is used up.
    if (!best) {
        if (page.top + height > side) return false;
        best = &page.rows.emplace_back(Row{page.top, height, 0});
        page.top += height;
    }
    x = best->used;
    y = best->y;
    best->used += width;
    return true;
}

Page& PageFor(int width, int height, int& x, int& y) {
    for (Page& page : atlas.pages)
        if (FindRoom(page, width, height, x, y)) return page;
    Pixels empty{side, side, 1, Pixels::Bytes(size_t(side) * side, 0), {side, side}};
    Page page{std::make_shared<TextureData>(std::move(empty)), {}, 0};
    // Later letters are written into these same pixels by `CopyTo`, so they must outlast the
    // upload.
    page.texture->keepsPixels = true;
    atlas.pages.push_back(std::move(page));
    // Succeeds on an empty page because `Make` has already turned away letters larger than a page.
    FindRoom(atlas.pages.back(), width, height, x, y);
    return atlas.pages.back();
}

// The letter's shape, and around it a band as wide as `extra`: together the grown letter.
struct Drawing {
    std::vector<FT_BitmapGlyph> layers;
    int left = 0, right = 0, bottom = 0, top = 0;

    Drawing(const Font::Measure& letter, float pixels, float extra) {
        const FT_Face face = letter.face;
        // FreeType takes sizes in 64ths of a point, and at 72 dots per inch a point is a pixel: 24
        // pixels become 1536.
        FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(pixels * letter.scale * 64), 72, 72);
        // On failure `layers` stays empty and the bounds stay 0, which `Make` answers with an
        // empty glyph.
        if (FT_Load_Glyph(face, letter.glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return;
        FT_Glyph shape = nullptr;
        if (FT_Get_Glyph(face->glyph, &shape) != 0) return;
        FT_Vector shift{static_cast<FT_Pos>(pixels * letter.shift * 64), 0};
        FT_Glyph_Transform(shape, nullptr, &shift);
        // The band must be made first: it needs the outline, which `Add` turns into a bitmap and
        // takes over.
        if (extra > 0) AddBand(shape, extra);
        Add(shape);
    }
    ~Drawing() {
        for (const FT_BitmapGlyph layer : layers) FT_Done_Glyph(&layer->root);
    }
    Drawing(const Drawing&) = delete;
    Drawing& operator=(const Drawing&) = delete;

    void AddBand(FT_Glyph shape, float extra) {
        FT_Stroker stroker = nullptr;
        if (FT_Stroker_New(shape->library, &stroker) != 0) return;
        FT_Stroker_Set(stroker, static_cast<FT_Fixed>(extra * 64), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph band = shape;
        // The last argument 0 leaves `shape` alive for the caller; on success `band` is a new
        // glyph that `Add` then owns.
        if (FT_Glyph_Stroke(&band, stroker, 0) == 0) Add(band);
        FT_Stroker_Done(stroker);
    }

    void Add(FT_Glyph glyph) {  // takes it over
        // With the last argument 1 a successful conversion frees the outline; a failed one leaves
        // it, so it is freed here.
        if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 1) != 0) return FT_Done_Glyph(glyph);
        const auto layer = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const int width = int(layer->bitmap.width), height = int(layer->bitmap.rows);
        // The first layer sets the bounds, since starting from 0 would wrongly include the
        // letter's origin.
        if (layers.empty()) left = right = layer->left, bottom = top = layer->top;
        left = std::min(left, layer->left);
        right = std::max(right, layer->left + width);
        top = std::max(top, layer->top);
        bottom = std::min(bottom, layer->top - height);
        layers.push_back(layer);
    }

    void CopyTo(TextureData& page, int x, int y) const {  // the upper left corner
        for (const FT_BitmapGlyph layer : layers)
            for (int row = 0; row < int(layer->bitmap.rows); row++) {
                const unsigned char* const from = layer->bitmap.buffer + row * layer->bitmap.pitch;
                // `top` is the highest layer's upper edge, so a layer whose top is 3 lower starts
                // 3 rows further down.
                unsigned char* const to =
                    &page.pixels
                         .bytes[size_t(y + top - layer->top + row) * side + size_t(x + layer->left - left)];
                // The larger value wins, so the soft edge of the letter does not cut into the band
                // it overlaps.
                for (unsigned i = 0; i < layer->bitmap.width; i++) to[i] = std::max(to[i], from[i]);
            }
        page.Changed(y, y + top - bottom);
    }
};

GlyphAtlas::Glyph Make(const Font::Measure& letter, const Key& key) {
    const Drawing drawing(letter, float(key.pixels) / 4, float(key.extra) / 4);
    const int width = drawing.right - drawing.left, height = drawing.top - drawing.bottom;
    const int fullWidth = width + 2 * gap, fullHeight = height + 2 * gap;
    // A letter without ink, such as a space, ends here and takes no room on a page.
    if (width <= 0 || height <= 0 || fullWidth > side || fullHeight > side) return {};
    int x = 0, y = 0;
    const Page& page = PageFor(fullWidth, fullHeight, x, y);
    drawing.CopyTo(*page.texture, x + gap, y + gap);
    constexpr float k = 1.f / side;
    // Rows count from the top but shares from the bottom: y 100 with a full height of 50 gives 1 -
    // 150/2048, about 0.927. The empty border is part of the rectangle, so `low` moves out by it
    // as well.
    return {Texture(page.texture),
            {float(x) * k, 1 - float(y + fullHeight) * k, float(fullWidth) * k, float(fullHeight) * k},
            {float(drawing.left - gap), float(drawing.bottom - gap)},
            {float(fullWidth), float(fullHeight)}};
}

}  // namespace

const GlyphAtlas::Glyph& GlyphAtlas::Find(const Font::Measure& letter, float pixels, float extra) {
    static const Glyph none;
    if (!letter.face) return none;
    // Rounds to quarters of a pixel, so nearby sizes share a picture: 17.3 becomes 69, which is
    // drawn at 17.25.
    const Key key{letter.face, letter.glyph, static_cast<unsigned>(std::clamp(pixels, 1.f, 800.f) * 4 + .5f),
                  static_cast<unsigned>(std::clamp(extra, 0.f, 100.f) * 4 + .5f)};
    const auto [place, isNew] = atlas.glyphs.try_emplace(key);
    // An empty result is kept too, so a letter that can't be drawn is not tried again until `Tidy`
    // clears the atlas.
    if (isNew) place->second = Make(letter, key);
    return place->second;
}

void GlyphAtlas::Tidy() {
    if (atlas.pages.size() <= mostPages) return;
    // Both lists go together, because the glyphs hold places on these pages; the new age tells
    // holders of old pictures to look them up again.
    atlas.glyphs.clear();
    atlas.pages.clear();
    atlas.age++;
}

uint32_t GlyphAtlas::Age() { return atlas.age; }
