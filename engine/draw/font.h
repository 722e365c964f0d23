#pragma once
#include <memory>
#include <string>
#include <unordered_map>

struct FT_FaceRec_;

// A typeface among the built-in files, `Fonts/NAME.*`. A letter it lacks comes from its stand-in.
// If there is a `Fonts/NAME_digits.*`, its digits come from there: as high as its capitals, and of one width.
class Font {
public:
    // Shares of the font size, from the letter's place on the baseline.
    struct Measure {
        float advance = 0;
        float left = 0, right = 0, bottom = 0, top = 0;  // of the ink
        FT_FaceRec_* face = nullptr;                     // none when no font has the letter
        unsigned glyph = 0;
        float scale = 1, shift = 0;  // the glyph is drawn so much larger, and further right
    };

    static Font& Named(const std::string& name);  // "title" or "body"
    const Measure& Of(char32_t code);
    // Middle height of Chinese letters, or of capitals and digits: lines are centred by it.
    float Middle(bool chinese);

private:
    explicit Font(const std::string& name);
    Measure Look(char32_t code) const;
    Measure LookAtDigit(char32_t code) const;

    FT_FaceRec_* face = nullptr;
    FT_FaceRec_* digits = nullptr;
    Font* standIn = nullptr;
    std::unordered_map<char32_t, Measure> known;
};

bool IsChinese(char32_t code);  // or as wide, such as full-width punctuation
