#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/sprite.h"

// One letter as the text wants it, before it has a place.
struct Letter {
    char32_t code = 0;
    float size = 0;
    bool bold = false;
    bool hasColour = false;  // else the text's own
    Colour colour;
    std::shared_ptr<const Sprite> picture;  // instead of a letter
};

// Reads UTF-8 with tags: <color=#RRGGBB> or a colour's name, <size=N>, <b>, <sprite=PATH>. A tag ends with
// its like, </size>, or with the text. What is no tag stays as it was typed. Carriage returns vanish.
std::vector<Letter> ReadRichText(std::string_view text, float size);
