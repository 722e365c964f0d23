/*
 * Turns tagged UTF-8 into letters that each carry their whole style. Reader keeps a stack of
 * styles: an opening tag pushes a changed copy of the top one, an end tag cuts the stack back, and
 * the lowest, the text's own, always stays. Whatever TakeTag turns down is read on as plain
 * characters, beginning with its '<'.
 */
#include "engine/draw/rich_text.h"

#include <charconv>
#include <utility>

namespace {

// Names must match exactly; others, such as "Red", are left to Colour::Parse.
constexpr std::pair<std::string_view, Colour> namedColours[] = {{"white", {1, 1, 1, 1}},
                                                                {"black", {0, 0, 0, 1}},
                                                                {"red", {1, 0, 0, 1}},
                                                                {"green", {0, 0.5f, 0, 1}},
                                                                {"blue", {0, 0, 1, 1}},
                                                                {"yellow", {1, 0.92f, 0.016f, 1}},
                                                                {"orange", {1, 0.65f, 0, 1}},
                                                                {"purple", {0.5f, 0, 0.5f, 1}},
                                                                {"grey", {0.5f, 0.5f, 0.5f, 1}},
                                                                {"gray", {0.5f, 0.5f, 0.5f, 1}},
                                                                {"brown", {0.65f, 0.16f, 0.16f, 1}}};

// The next character; a broken byte reads as the replacement character.
char32_t TakeCharacter(std::string_view& text) {
    // The text must not be empty.
    const auto first = static_cast<unsigned char>(text[0]);
    const size_t length = first < 0x80 ? 1 : first >= 0xf0 ? 4 : first >= 0xe0 ? 3 : first >= 0xc0 ? 2 : 0;
    // Keeps the first byte's own bits, and each following byte adds six. For é, 0xC3 has length 2
    // and leaves 3; 0xA9 adds 0x29, which makes 0xE9.
    char32_t code = length == 1 ? first : first & (0x7fu >> length);
    bool fine = length > 0 && length <= text.size();
    for (size_t i = 1; fine && i < length; i++) {
        const auto next = static_cast<unsigned char>(text[i]);
        fine = (next & 0xc0) == 0x80;
        code = code << 6 | (next & 0x3f);
    }
    // After a broken sequence only one byte is dropped, so that a good character right behind it
    // is still read.
    text.remove_prefix(fine ? length : 1);
    return fine ? code : U'\uFFFD';
}

class Reader {
public:
    explicit Reader(float size) { styles.push_back({"", {0, size, false, false, {}, {}}}); }

    std::vector<Letter> Read(std::string_view text) {
        while (!text.empty()) {
            const size_t end = text[0] == '<' ? text.find('>') : std::string_view::npos;
            if (end != std::string_view::npos && TakeTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
            const char32_t code = TakeCharacter(text);
            if (code != U'\r') Add(code);
        }
        // Moves the letters out, so a Reader is good for one text.
        return std::move(letters);
    }

private:
    struct Style {
        // Points into the text being read, which has to outlive the Reader.
        std::string_view tag;
        Letter letter;
    };

    void Add(char32_t code) {
        letters.push_back(styles.back().letter);
        letters.back().code = code;
    }

    // False means that this is no tag. Changes go into a copy, so a tag turned down halfway leaves
    // the styles as they were.
    bool TakeTag(std::string_view tag) {
        if (tag.starts_with('/')) return End(tag.substr(1));
        const size_t equals = std::min(tag.find('='), tag.size());
        const std::string_view name = tag.substr(0, equals);
        // Without '=' the value is empty; the limit keeps substr from starting behind the end,
        // where it would throw. For "size=20", equals is 4 and the value is "20".
        std::string_view value = tag.substr(std::min(equals + 1, tag.size()));
        if (value.size() > 1 && value.front() == '"' && value.back() == '"')
            value = value.substr(1, value.size() - 2);
        Letter letter = styles.back().letter;
        if (name == "b" && value.empty()) {
            letter.bold = true;
        } else if (name == "size") {
            const char* const end = value.data() + value.size();
            // The number must fill the whole value, so "20px" is turned down.
            if (std::from_chars(value.data(), end, letter.size).ptr != end || letter.size <= 0) return false;
        } else if (name == "color") {
            if (!ReadColour(value, letter.colour)) return false;
            letter.hasColour = true;
        } else if (name == "sprite") {
            // A picture pushes no style and so needs no end tag.
            return AddPicture(value);
        } else {
            return false;
        }
        styles.push_back({name, letter});
        return true;
    }

    static bool ReadColour(std::string_view value, Colour& colour) {
        for (const auto& [name, named] : namedColours)
            if (name == value) {
                colour = named;
                return true;
            }
        return colour.Parse(value);
    }

    bool AddPicture(std::string_view path) {
        Sprite sprite = Sprite::BuiltIn(std::string(path));
        if (!sprite) return false;
        // U+FFFC, the object replacement character, holds the picture's place and takes the
        // current size and colour.
        Add(U'\uFFFC');
        letters.back().picture = std::make_shared<const Sprite>(std::move(sprite));
        return true;
    }

    bool End(std::string_view tag) {
        // Looks for the innermost match and also ends whatever was opened inside it: in
        // "<size=20><b>x</size>", bold ends too. Index 0 is never reached, and an end tag without
        // a beginning is shown as typed.
        for (size_t i = styles.size(); i-- > 1;)
            if (styles[i].tag == tag) {
                styles.resize(i);
                return true;
            }
        return false;
    }

    std::vector<Style> styles;
    std::vector<Letter> letters;
};

}  // namespace

std::vector<Letter> ReadRichText(std::string_view text, float size) { return Reader(size).Read(text); }
