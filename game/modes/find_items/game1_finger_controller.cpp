#include "game/modes/find_items/game1_finger_controller.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/scene/screen.h"
#include "game/core/tools/first_instance.h"
#include "game/modes/find_items/game1_controller.h"

static constexpr float edge = 6;              // the picture reaches a little below the bars
static constexpr float leastOfTablet = 0.9f;  // of its width, the picture zoomed out

void Game1FingerController::OnCreate() {
    if (FirstWins(instance, this)) PanZoom::OnCreate();
}

Rect Game1FingerController::Window() const {
    const Rect screen = PanZoom::Window();
    const float top = above->IsActive() ? above->WorldRect().y * 100 + edge : screen.Top();
    const float bottom = below->IsActive() ? below->WorldRect().Top() * 100 - edge : screen.y;
    return {screen.x, bottom, screen.width, top - bottom};
}

// Zoomed all the way out, the picture's whole width shows, on the page behind it.
void Game1FingerController::SetUp(Vec2 size) {
    mapSize = size;
    if (std::lround(targetPivot->Rotation()) % 180 != 0) std::swap(size.x, size.y);  // it lies on its side
    const Vec2 window = Window().Size();
    minScale = window.x / size.x * (Screen::IsWide() ? leastOfTablet : 1);
    coverScale = std::max(window.x / size.x, window.y / size.y);
    maxScale = 2 * coverScale;
}

void Game1FingerController::OnTap(const Gesture& gesture) { Game1Controller::instance->OnTap(gesture); }
