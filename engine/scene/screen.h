#pragma once
#include "engine/core/geometry.h"

// The window in pixels and the canvas that scenes are laid out on.
namespace Screen {

Vec2 Pixels();
Vec2 CanvasSize();  // in canvas units: the reference fitted to the window
float PixelsPerUnit();
bool IsWide();    // a tablet: width / height of 0.69 or more
Rect SafeArea();  // canvas units from the lower left corner, free of notches and rounded corners

void SetPixels(Vec2 size);
void SetSafeArea(Rect pixels);
// `match` 0 keeps the reference's width, 1 its height, and all between.
void SetReference(Vec2 size, float match);
Vec2 Reference();

inline Vec2 ToCanvas(Vec2 pixel) { return (pixel - Pixels() / 2) / PixelsPerUnit(); }  // from the middle
inline Vec2 ToPixels(Vec2 canvas) { return canvas * PixelsPerUnit() + Pixels() / 2; }

}  // namespace Screen
