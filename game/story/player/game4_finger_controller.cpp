/*
 * Opens the picture with a zoom and calls Start only if the level's item may be dragged; the
 * limits come from the picture and from the window the bars leave. Taps go on to
 * PuzzleLevelController until SpendTap blocks them, and the gesture area's onFingers event lifts
 * that block.
 */
#include "game/story/player/game4_finger_controller.h"

#include <algorithm>

#include "engine/input/gestures.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/first_instance.h"
#include "game/story/player/puzzle_level_controller.h"

void Game4FingerController::OnCreate() {
    if (FirstWins(instance, this)) PanZoom::OnCreate();
}

void Game4FingerController::OnStart() {
    PanZoom::OnStart();
    node->Get<GestureArea>()->onFingers.Add({this, [this](int) { tapSpent = false; }});
}

void Game4FingerController::SetUpFingerInit(float basePixelWidth) {
    constexpr float overshoot = 0.8f;
    const Vec2 pivot = targetPivot->AnchoredPosition();
    const Rect picture = Rect::Around(pivot, targetPivot->Size());
    const float top = std::max(picture.Top(), Window().Top());
    mapSize = {picture.width, top - picture.y};
    // A picture from -500 to 500 around pivot 0, under a window that ends at 600, gives a height
    // of 1100 and a middle 50 above the pivot.
    pictureMiddle = {0, (picture.y + top) / 2 - pivot.y};
    minScale = 1;
    maxScale = 2;

    const float filling = Screen::CanvasSize().x / basePixelWidth;
    // On a canvas 1080 wide, a base width of 1200 gives 0.9: the scale runs from 1.8 down to 0.72,
    // then settles at 1.
    targetPivot->SetScale(maxScale * filling);
    ScaleTo(targetPivot, overshoot * filling, 1).OnComplete([this] {
        ScaleTo(targetPivot, minScale, 1).OnComplete([this] {
            if (Board().curItemData->canDrag) Start();
        });
    });
}

// ---- bounds

Rect Game4FingerController::Window() const {
    const Rect free = middleAreaRT->WorldRect();
    return Rect::Around(free.Centre() * 100, free.Size() * 100);
}

Vec2 Game4FingerController::ClampAt(Vec2 position, float zoom) const {
    // PanZoom clamps the middle of the map, not the pivot, so the offset goes on before and comes
    // off after.
    const Vec2 beside = pictureMiddle * zoom;
    return PanZoom::ClampAt(position + beside, zoom) - beside;
}

// ---- taps

void Game4FingerController::OnTap(const Gesture& gesture) {
    if (!tapSpent) PuzzleLevelController::Instance->OnTap(gesture);
}
