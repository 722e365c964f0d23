#pragma once
#include <vector>

#include "engine/draw/font.h"
#include "engine/draw/rich_text.h"

// Letters set in lines, in canvas units. x counts from the line's start, y from the top of the first line.
struct TextLines {
    struct Line {
        size_t first = 0, end = 0;  // its letters
        float left = 0, right = 0;  // of the ink
        float width = 0;            // of the letters, spaces at the end not counted
        float baseline = 0;
    };
    std::vector<Line> lines;
    std::vector<float> places;  // x of each letter
    float width = 0, height = 0;
    bool brokeWord = false;  // some word was longer than a line

    // Breaks between Chinese letters and at spaces, but leaves no closing punctuation at a line's start and
    // no opening one at its end.
    static TextLines Set(const std::vector<Letter>& letters, Font& font, float leading, float room);
};

float WidthOf(const Letter& letter, Font& font);
