/*
 * Holds window size, safe area and reference, and works out canvas units from them at each call.
 * Each setter ends in Refit, which keeps the stage's root as large as the canvas.
 */
#include "engine/scene/screen.h"

#include "engine/scene/stage.h"

namespace {

struct {
    Vec2 pixels{1440, 2560}, reference{1440, 2560};
    float match = 0;
    Rect safe{0, 0, 1440, 2560};
} screen;

void Refit() { Stage::Root().SetSizeDelta(Screen::CanvasSize()); }

}  // namespace

namespace Screen {

Vec2 Pixels() { return screen.pixels; }
Vec2 CanvasSize() { return screen.pixels / PixelsPerUnit(); }
float PixelsPerUnit() {
    const Vec2 fit{screen.pixels.x / screen.reference.x, screen.pixels.y / screen.reference.y};
    // A 1080 x 2560 window on the 1440 x 2560 reference fits by 0.75 and 1: match 0 gives 0.75,
    // match 1 gives 1.
    return std::pow(fit.x, 1 - screen.match) * std::pow(fit.y, screen.match);
}
bool IsWide() { return screen.pixels.x / screen.pixels.y >= 0.69f; }
Rect SafeArea() {
    const float k = PixelsPerUnit();
    return {screen.safe.x / k, screen.safe.y / k, screen.safe.width / k, screen.safe.height / k};
}

void SetPixels(Vec2 size) {
    screen.pixels = size;
    // This overwrites the safe area, so SetSafeArea must come after SetPixels.
    screen.safe = {0, 0, size.x, size.y};
    Refit();
}
void SetSafeArea(Rect pixels) {
    screen.safe = pixels;
    Refit();
}
void SetReference(Vec2 size, float match) {
    screen.reference = size;
    screen.match = match;
    Refit();
}
Vec2 Reference() { return screen.reference; }

}  // namespace Screen
