#include "game/story/player/game4_finger_controller.h"

#include <utility>

#include "engine/input/gestures.h"
#include "engine/motion/smooth_damp.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/first_instance.h"
#include "game/story/player/puzzle_level_controller.h"

static constexpr float barBelow = 300, barAbove = 2300;  // canvas units above the lower edge

void Game4FingerController::OnCreate() {
    if (!FirstWins(instance, this)) return;
    const Ref<GestureArea> gestures = node->Get<GestureArea>();
    gestures->onTap.Add(this, &Game4FingerController::TapGestureCallback);
    gestures->onPan.Add(this, &Game4FingerController::SingleFingerPanGestureCallback);
    gestures->onPinch.Add(this, &Game4FingerController::ScaleGestureCallback);
}

void Game4FingerController::SetUpFingerInit(float basePixelWidth) {
    constexpr float overshoot = 0.8f;
    restingHeight = targetPivot->AnchoredPosition().y;
    curZoomFactor = targetZoomScale = minScale = Screen::CanvasSize().x / basePixelWidth;
    maxScale = 2 * minScale;
    targetPivot->SetScale(maxScale);
    ScaleTo(targetPivot, overshoot * minScale, 1).OnComplete([this] {
        ScaleTo(targetPivot, 1, 1).OnComplete([this] { hasZoomedIn = true; });
    });
}

// ---- gestures

void Game4FingerController::TapGestureCallback(const Gesture& gesture) {
    if (!std::exchange(tapSpent, false) && isTapEnabled) PuzzleLevelController::Instance->OnTap(gesture);
}

bool Game4FingerController::MayMove() const { return hasZoomedIn && Board().curItemData->canDrag; }

void Game4FingerController::SingleFingerPanGestureCallback(const Gesture& gesture) {
    if (gesture.phase == GesturePhase::Ended) tapSpent = false;
    if (!isMoveEnabled || !MayMove()) return;
    if (gesture.phase == GesturePhase::Ended) return SpringBack();
    spring.Kill();
    curPosition = targetPivot->AnchoredPosition();
    if (gesture.phase == GesturePhase::Moved) curPosition += gesture.delta / Screen::PixelsPerUnit();
    targetPivot->SetAnchoredPosition(curPosition);
}

// The picture is laid out to fill the width at scale 1, which is the least zoom.
void Game4FingerController::ScaleGestureCallback(const Gesture& gesture) {
    constexpr float smoothedFrames = 3;
    if (!isZoomEnabled || !MayMove() || gesture.phase == GesturePhase::Began) return;
    if (gesture.phase == GesturePhase::Ended) return SpringBack();
    const float frame = Clock::FrameTime();
    targetZoomScale = curZoomFactor + zoomSpeed * (gesture.scale - 1);
    curZoomFactor =
        SmoothDamp(curZoomFactor, targetZoomScale, currentZoomVelocity, smoothedFrames * frame, frame);
    curZoomFactor = std::clamp(curZoomFactor, minScale, maxScale);
    targetPivot->SetScale(curZoomFactor / minScale);
}

void Game4FingerController::SpringBack() {
    spring.Kill();
    spring = MoveAnchored(targetPivot, ClampPosition(targetPivot->AnchoredPosition()), 0.2f);
}

// ---- bounds

Vec2 Game4FingerController::ClampPosition(Vec2 position) const {
    const float spare = std::max(0.f, (curZoomFactor * mapWidth - Screen::CanvasSize().x) / 2);
    const float half = targetPivot->Size().y / 2, zoomed = half * (curZoomFactor - minScale);
    const float top = barBelow + half + zoomed, bottom = barAbove - half - zoomed;
    // A picture too low to reach both bars stays where it was put.
    return {std::clamp(position.x, -spare, spare),
            bottom > top ? restingHeight : std::clamp(position.y, bottom, top)};
}

Rect Game4FingerController::RectTransformToScreenSpace(const Node& rt) {
    return Rect::Around(rt.WorldPosition(), rt.Size() * rt.WorldScale());
}

bool Game4FingerController::RectContains(const Rect& rect, const Rect& inside) {
    return rect.Contains(inside.Min()) && rect.Contains(inside.Min() + inside.Size());
}

bool Game4FingerController::IsRtInsideScreen(const Node& rt) {
    constexpr float below = 4, above = 3.3f;  // world units
    const Vec2 screen = Screen::CanvasSize() / 100;
    return RectContains({-screen.x / 2, below - screen.y / 2, screen.x, screen.y - below - above},
                        RectTransformToScreenSpace(rt));
}
