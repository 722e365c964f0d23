#pragma once
#include <cstdint>

#include "engine/draw/font.h"
#include "engine/draw/sprite.h"

// Letters as pictures, each in the very size it has on the screen, together on a few large textures.
namespace GlyphAtlas {

struct Glyph {
    Texture page;
    Rect shares;     // of the page
    Vec2 low, size;  // pixels, from the letter's place on the baseline to its lower left corner
};

// `pixels` is the font size, `extra` how far the shape grows on all sides, with round corners.
const Glyph& Find(const Font::Measure& letter, float pixels, float extra);
// Between frames: forgets all when there is too much. Pictures found before `Age` changed are void.
void Tidy();
uint32_t Age();

}  // namespace GlyphAtlas
