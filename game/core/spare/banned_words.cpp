/*
 * Finds and masks the words listed in szBadChar, measuring in UTF-16 units.
 */
#include "game/core/spare/banned_words.h"

#include <algorithm>

#include "game/core/tools/conversions.h"

namespace Fun {

int HaveShieldTxt(std::string_view content, int startidx) {
    const std::u16string letters = CFunc::ToUtf16(content);
    size_t first = letters.npos;
    // Empty words are skipped because they would match at once. A start beyond the end finds
    // nothing, and the place found counts from the beginning of the text, not from startidx.
    for (const std::string& word : szBadChar)
        if (!word.empty())
            first = std::min(first,
                             letters.find(CFunc::ToUtf16(word), static_cast<size_t>(std::max(startidx, 0))));
    return first == letters.npos ? -1 : static_cast<int>(first);
}

std::string GetShieldTxt(std::string content, std::string_view mask) {
    auto words = szBadChar;
    // Longest first, on a copy: if "ab" were masked before "abc", the c would stay readable.
    std::stable_sort(words.begin(), words.end(),
                     [](const auto& a, const auto& b) { return a.size() > b.size(); });
    for (const std::string& word : words) {
        std::string masked;
        for (size_t i = CFunc::ToUtf16(word).size(); i > 0; i--) masked += mask;
        content = CFunc::Replaced(content, word, masked);
    }
    return content;
}

}  // namespace Fun
