/*
 * Overlaps rectangles, reads colours from text, and builds and inverts flat transforms. A matrix
 * takes x to a * x + c * y + tx and y to b * x + d * y + ty.
 */
#include "engine/core/geometry.h"

#include <numbers>

Rect Rect::Intersection(const Rect& o) const {
    const float left = std::max(x, o.x), bottom = std::max(y, o.y);
    // Rectangles that lie apart give a size of 0, not a negative one.
    return {left, bottom, std::max(0.f, std::min(Right(), o.Right()) - left),
            std::max(0.f, std::min(Top(), o.Top()) - bottom)};
}

bool Colour::Parse(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    float channels[4] = {0, 0, 0, 1};
    // In "#ff8000" i is 1, 3 and 5, which fills channels 0 to 2; alpha stays 1.
    for (size_t i = 1; i < text.size(); i += 2) {
        int value = 0;
        for (char digit : text.substr(i, 2)) {
            const char lower = static_cast<char>(digit | 0x20);
            if (digit >= '0' && digit <= '9')
                value = value * 16 + digit - '0';
            else if (lower >= 'a' && lower <= 'f')
                value = value * 16 + lower - 'a' + 10;
            else
                return false;
        }
        channels[i / 2] = value / 255.f;
    }
    *this = {channels[0], channels[1], channels[2], channels[3]};
    return true;
}

Matrix Matrix::Place(Vec2 position, float degrees, Vec2 scale) {
    if (degrees == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const float cos = std::cos(angle), sin = std::sin(angle);
    return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, position.x, position.y};
}

Matrix Matrix::Inverse() const {
    const float det = a * d - b * c;
    // A scale of 0 can't be undone; this matrix takes every point to the origin instead of
    // dividing by zero.
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
}
