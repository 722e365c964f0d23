/*
 * Cuts letters into lines and gives each letter its x within its line. FindEnd walks ahead to
 * choose the break, then Set walks the same letters again to place them; both add WidthOf and
 * subtract Overlap, so what is tested against the room is what is laid out. Heights add up
 * downwards from 0, line by line.
 */
#include "engine/draw/text_lines.h"

#include <string_view>

namespace {

constexpr std::u32string_view closing = U"，。、；：！？）》〉」』】〕”’…—～·,.;:!?)]}%％°℃";
constexpr std::u32string_view opening = U"（《〈「『【〔“‘([{$￥";

bool In(std::u32string_view list, char32_t code) { return list.find(code) != list.npos; }
bool IsSpace(char32_t code) {
    return code == U' ' || code == U'\t' || code == U'\u3000' || code == U'\u200b';
}

// The order counts: a space decides before the marks do, and two Latin letters with no space
// between them stay together.
bool MayBreak(const Letter& before, const Letter& after) {
    if (IsSpace(after.code)) return false;  // it hangs over the edge instead
    if (IsSpace(before.code)) return true;
    if (In(closing, after.code) || In(opening, before.code)) return false;
    return IsChinese(before.code) || IsChinese(after.code) || before.picture || after.picture;
}

// Full-width punctuation carries half a letter of empty room; two in a row move together.
float Overlap(const Letter& before, const Letter& after, Font& font) {
    constexpr float widest = 0.25f;
    const auto isMark = [&](const Letter& letter) {
        return (In(closing, letter.code) || In(opening, letter.code)) && font.Of(letter.code).advance > 0.9f;
    };
    if (!isMark(before) || !isMark(after) || before.code == after.code) return 0;
    const Font::Measure &first = font.Of(before.code), &second = font.Of(after.code);
    // With advance 1, right .4 and left .1 the ink gap is .7; the excess over .25 is .45, which is
    // 27 units at size 60.
    return std::max(0.f, first.advance - first.right + second.left - widest) * after.size;
}

// Where the line that begins at `first` ends, and where the next one begins.
size_t FindEnd(const std::vector<Letter>& letters, Font& font, size_t first, float room, bool& brokeWord) {
    float width = 0;
    size_t best = first;
    for (size_t i = first; i < letters.size(); i++) {
        if (letters[i].code == U'\n') return i;
        if (i > first && MayBreak(letters[i - 1], letters[i])) best = i;
        if (i > first) width -= Overlap(letters[i - 1], letters[i], font);
        width += WidthOf(letters[i], font);
        // The first letter is taken however narrow the room, so that Set moves on.
        if (width <= room || IsSpace(letters[i].code) || i == first) continue;
        if (best > first) return best;
        // No allowed break since the line's start, so the word is cut here and Arranged may shrink
        // the text.
        brokeWord = true;
        return i;
    }
    return letters.size();
}

}  // namespace

float WidthOf(const Letter& letter, Font& font) {
    if (letter.code == U'\n') return 0;
    if (!letter.picture) return font.Of(letter.code).advance * letter.size;
    const Vec2 size = letter.picture->Size();
    return letter.size * (size.x / size.y + 0.1f);
}

TextLines TextLines::Set(const std::vector<Letter>& letters, Font& font, float leading, float room) {
    TextLines set;
    set.places.resize(letters.size());
    bool goesOn = true;
    for (size_t next = 0; goesOn;) {
        Line line;
        line.first = next;
        // The .01 allows for rounding when the room is the very width measured before.
        line.end = FindEnd(letters, font, next, room + 0.01f, set.brokeWord);
        float x = 0, size = 0;
        bool chinese = false, inked = false;
        for (size_t i = line.first; i < line.end; i++) {
            const Letter& letter = letters[i];
            if (i > line.first) x -= Overlap(letters[i - 1], letter, font);
            set.places[i] = x;
            size = std::max(size, letter.size);
            chinese |= IsChinese(letter.code);
            if (!IsSpace(letter.code)) {
                const Font::Measure& ink = font.Of(letter.code);
                const bool plain = !letter.picture;
                if (!inked) line.left = x + (plain ? ink.left * letter.size : 0);
                line.right = x + (plain ? ink.right * letter.size : WidthOf(letter, font));
                // Spaces at the end don't reach here, so the width leaves them out.
                line.width = x + WidthOf(letter, font);
                inked = true;
            }
            x += WidthOf(letter, font);
        }
        // An empty line takes its height from the line break that ends it, or from the last
        // letter.
        if (size == 0 && !letters.empty()) size = letters[std::min(next, letters.size() - 1)].size;
        line.baseline = set.height + size * (leading / 2 + font.Middle(chinese));
        set.height += size * leading;
        set.width = std::max(set.width, line.width);
        set.lines.push_back(line);
        next = line.end;
        // Settled before the line break is skipped: an A and a break give next 2 of 2, yet one
        // more round.
        goesOn = next < letters.size();
        if (goesOn && letters[next].code == U'\n') next++;  // at the text's end an empty line follows
    }
    return set;
}
