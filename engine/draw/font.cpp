#include "engine/draw/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/core/log.h"
#include "engine/files/built_in.h"

namespace {

FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

FT_Face Open(const std::string& name) {
    for (const char* ending : {".otf", ".ttf", ".woff"}) {
        const std::string path = BuiltIn::PathOf("Fonts/" + name + ending);
        FT_Face face = nullptr;
        if (!path.empty() && FT_New_Face(Library(), path.c_str(), 0, &face) == 0) return face;
    }
    return nullptr;
}

// Without a face if this one lacks the letter.
Font::Measure MeasureIn(FT_Face face, char32_t code) {
    // FreeType gives index 0 for a letter that the face lacks, so 0 covers that case and a null
    // face alike.
    const FT_UInt glyph = face ? FT_Get_Char_Index(face, code) : 0;
    // Unscaled metrics come in font units: an advance of 500 in a face of 1000 units per EM
    // becomes 0.5.
    if (glyph == 0 || FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) != 0) return {};
    const FT_Glyph_Metrics& m = face->glyph->metrics;
    const float k = 1.f / face->units_per_EM;
    return {float(m.horiAdvance) * k,
            float(m.horiBearingX) * k,
            float(m.horiBearingX + m.width) * k,
            float(m.horiBearingY - m.height) * k,
            float(m.horiBearingY) * k,
            face,
            glyph};
}

}  // namespace

bool IsChinese(char32_t code) {
    return (code >= 0x2e80 && code < 0xa4d0) || (code >= 0xac00 && code < 0xd7b0) ||
           (code >= 0xf900 && code < 0xfb00) || (code >= 0xfe30 && code < 0xfe70) ||
           (code >= 0xff00 && code < 0xff61) || (code >= 0xffe0 && code < 0xffe7) || code >= 0x20000;
}

Font& Font::Named(const std::string& name) {
    static auto& fonts = *new std::unordered_map<std::string, std::unique_ptr<Font>>;
    std::unique_ptr<Font>& font = fonts[BuiltIn::Folder() + "/" + name];
    if (!font) {
        font.reset(new Font(name));
        if (name != "body") font->standIn = &Named("body");
    }
    return *font;
}

Font::Font(const std::string& name) : face(Open(name)), digits(Open(name + "_digits")) {
    if (!face) Log::Fault("font " + name + ": there is none");
}

const Font::Measure& Font::Of(char32_t code) {
    const auto [place, isNew] = known.try_emplace(code);
    if (isNew) place->second = Look(code);
    return place->second;
}

Font::Measure Font::Look(char32_t code) const {
    if (digits && code >= U'0' && code <= U'9') return LookAtDigit(code);
    if (const Measure found = MeasureIn(face, code); found.face) return found;
    if (standIn) return standIn->Look(code);
    // Takes its room, so that a text keeps its shape.
    const float width = IsChinese(code) ? 1 : 0.5f;
    return {width, 0, width, 0, 0.7f, nullptr, 0};
}

Font::Measure Font::LookAtDigit(char32_t code) const {
    const Measure zero = MeasureIn(digits, U'0'), digit = MeasureIn(digits, code);
    if (zero.top <= 0) return digit;
    // With capitals 0.7 high and a zero of 0.5, k is 1.4. 'H' is no digit, so this `Look` can't
    // come back here.
    const float k = Look(U'H').top / zero.top;
    // Centres the ink in the zero's advance: advance 0.6 and ink from 0.1 to 0.3 give 0.1, times
    // k.
    const float shift = (zero.advance - digit.left - digit.right) / 2 * k;
    return {zero.advance * k,
            digit.left * k + shift,
            digit.right * k + shift,
            digit.bottom * k,
            digit.top * k,
            digit.face,
            digit.glyph,
            k,
            shift};
}

float Font::Middle(bool chinese) {
    const Measure& m = Of(chinese ? U'国' : U'H');
    return (m.bottom + m.top) / 2;
}
