/*
 * Cuts separated texts into pieces and joins them again. Has searches the pieces that Entries
 * leaves, so an empty name is never found.
 */
#include "game/core/tools/joined.h"

#include <algorithm>

namespace Joined {

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (size_t from = 0;;) {
        const size_t to = text.find(separator, from);
        // For the last piece `to` is npos, and substr shortens the length to what is left. "a||b"
        // gives "a", "" and "b"; a separator at the end adds one empty piece.
        pieces.emplace_back(text.substr(from, to - from));
        if (to == text.npos) return pieces;
        from = to + 1;
    }
}

std::vector<std::string> Entries(std::string_view text, char separator) {
    auto pieces = Split(text, separator);
    std::erase(pieces, "");
    return pieces;
}

std::string Join(const std::vector<std::string>& names, char separator) {
    std::string text;
    for (size_t i = 0; i < names.size(); i++) {
        if (i > 0) text += separator;
        text += names[i];
    }
    return text;
}

bool Has(std::string_view text, std::string_view name, char separator) {
    const auto pieces = Entries(text, separator);
    return std::find(pieces.begin(), pieces.end(), name) != pieces.end();
}

}  // namespace Joined
