#pragma once
#include <algorithm>
#include <cmath>
#include <string>

struct Vec2 {
    float x = 0, y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
    friend Vec2 operator/(Vec2 a, float k) { return {a.x / k, a.y / k}; }
    Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    friend bool operator==(Vec2 a, Vec2 b) = default;
    float Length() const { return std::hypot(x, y); }
};

// A rectangle that stands on its lower left corner. Contains its minimum edges, not its maximum edges.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    static Rect Around(Vec2 centre, Vec2 size) {
        return {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
    }
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Min() const { return {x, y}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Centre() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    bool Overlaps(const Rect& o) const {
        return o.x < Right() && x < o.Right() && o.y < Top() && y < o.Top();
    }
    Rect Intersection(const Rect& o) const;
    friend bool operator==(const Rect& a, const Rect& b) = default;
};

// Channels are floats and may exceed 1; they clamp only when drawn.
struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    Colour Faded(float alpha) const { return {r, g, b, a * alpha}; }
    friend Colour operator*(Colour p, Colour q) { return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a}; }
    friend bool operator==(const Colour& a, const Colour& b) = default;
    // "#RRGGBB" or "#RRGGBBAA"; false leaves the colour as it was.
    bool Parse(std::string_view text);
};

// A two-dimensional affine map: p -> (a·x + c·y + tx, b·x + d·y + ty).
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    static Matrix Place(Vec2 position, float degrees, Vec2 scale);
    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Matrix operator*(const Matrix& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
    }
    // A map squeezed flat has no inverse; then everything lands on the origin.
    Matrix Inverse() const;
};

inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline Colour Lerp(const Colour& p, const Colour& q, float t) {
    return {Lerp(p.r, q.r, t), Lerp(p.g, q.g, t), Lerp(p.b, q.b, t), Lerp(p.a, q.a, t)};
}
