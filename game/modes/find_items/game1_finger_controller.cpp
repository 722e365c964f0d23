#include "game/modes/find_items/game1_finger_controller.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/modes/find_items/game1_controller.h"

namespace {

constexpr float wayBack = 0.09f;    // seconds that give the pace of the way back over an edge
constexpr float braking = 0.06f;    // share of the speed left after a second
constexpr float slowest = 12;       // units a second; below it the picture stands
constexpr float catchSpeed = 400;   // a touch on a faster picture only stops it
constexpr float stiffness = 0.35f;  // how much of a pull over an edge is followed at first
constexpr float freshest = 0.45f;   // weight of the newest frame in the speed of a fling
constexpr float edge = 6;           // the picture reaches a little below the bars
constexpr float zoomGive = 0.25f,
                mostPull = 1.6f;  // past a limit: the power by which the zoom follows, and how far
constexpr float closeEnough = 0.0005f;

// One step of a critically damped spring.
float SmoothDamp(float from, float to, float& velocity, float smoothing, float time) {
    const float rate = 2 / smoothing, x = rate * time;
    const float left = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float way = from - to, pull = (velocity + rate * way) * time;
    velocity = (velocity - rate * pull) * left;
    return to + (way + pull) * left;
}

// What shows of a pull over an edge: ever less, never more than an eighth of the window.
float Tight(float past, float window) {
    const float most = window / 8;
    return std::copysign(most * (1 - 1 / (std::abs(past) * stiffness / most + 1)), past);
}
// The pull of which so much shows.
float Loose(float shown, float window) {
    const float most = window / 8, share = std::min(std::abs(shown) / most, 0.95f);
    return std::copysign(most / stiffness * (1 / (1 - share) - 1), shown);
}

float Nearest(float value, float half, float low, float high) {
    if (2 * half <= high - low) return (low + high) / 2;
    return std::clamp(value, high - half, low + half);
}

}  // namespace

void Game1FingerController::OnCreate() {
    if (instance) {
        node->Destroy();
        return;
    }
    instance = this;
    Input::SetMultiTouch(true);
}

void Game1FingerController::OnStart() {
    const auto area = node->Get<GestureArea>();
    area->onFingers.Add(this, &Game1FingerController::OnFingers);
    area->onTap.Add(this, &Game1FingerController::TapGestureCallback);
    area->onPan.Add(this, &Game1FingerController::SingleFingerPanGestureCallback);
    area->onPinch.Add(this, &Game1FingerController::ScaleGestureCallback);
}

// ---- the window

Rect Game1FingerController::Window() const {
    const Rect screen = Rect::Around({}, Screen::CanvasSize());
    const float top = above->IsActive() ? above->WorldRect().y * 100 + edge : screen.Top();
    const float bottom = below->IsActive() ? below->WorldRect().Top() * 100 - edge : screen.y;
    return {screen.x, bottom, screen.width, top - bottom};
}

Vec2 Game1FingerController::ClampPosition(Vec2 position) const { return ClampAt(position, curZoomFactor); }

Vec2 Game1FingerController::ClampAt(Vec2 position, float zoom) const {
    const Rect window = Window();
    const Vec2 half = mapSize * zoom / 2;
    return {Nearest(position.x, half.x, window.x, window.Right()),
            Nearest(position.y, half.y, window.y, window.Top())};
}

bool Game1FingerController::RectContains(const Rect& rect, const Rect& inside) {
    return rect.Contains(inside.Min()) && rect.Contains({inside.Right(), inside.Top()});
}

bool Game1FingerController::IsRtInsideScreen(const Node& thing) const {
    const Rect window = Window();
    return RectContains(Rect::Around(window.Centre() / 100, window.Size() / 100), thing.WorldRect());
}

Vec2 Game1FingerController::InTheMiddle() const {
    return (Window().Centre() - targetPivot->AnchoredPosition()) / curZoomFactor;
}

bool Game1FingerController::IsAtRest() const {
    const Vec2 at = targetPivot->AnchoredPosition();
    return curZoomFactor == targetZoomScale && (ClampPosition(at) - at).Length() < 1;
}

// It is small enough to show all between the bars, yet leaves nothing of the window empty.
void Game1FingerController::SetUp(Vec2 size) {
    mapSize = size;
    const Vec2 window = Window().Size();
    minScale = std::max(window.x / size.x, window.y / size.y);
    maxScale = 2 * minScale;
}

void Game1FingerController::Start() { roomTaper = false; }

void Game1FingerController::SetZoom(float zoom) {
    curZoomFactor = targetZoomScale = zoom;
    currentZoomVelocity = 0;
    targetPivot->SetScale(zoom);
}

// Both go evenly between two places that fill the window, so it stays filled all the way.
void Game1FingerController::RideTo(Vec2 place, float zoom, float seconds) {
    Stop();
    const Vec2 from = targetPivot->AnchoredPosition();
    const float zoomFrom = curZoomFactor, zoomTo = std::clamp(zoom, minScale, maxScale);
    const Vec2 to = ClampAt(Window().Centre() - place * zoomTo, zoomTo);
    const auto go = [=, this](float share) {
        SetZoom(Lerp(zoomFrom, zoomTo, share));
        targetPivot->SetAnchoredPosition(Lerp(from, to, share));
    };
    ride = TweenNumber(0, 1, seconds, go, this).SetEase(Ease::InOutCubic);
}

void Game1FingerController::Stop() {
    ride.Kill();
    panning = pinching = false;
    velocity = moved = {};
    SetZoom(targetPivot->Scale().x);
    targetZoomScale = std::clamp(curZoomFactor, minScale, maxScale);
}

// ---- gestures

void Game1FingerController::OnFingers(int count) {
    if (count > 0 && fingers == 0) {
        isCatching = velocity.Length() > catchSpeed;
        velocity = {};
    }
    fingers = count;
}

// A finger that shook a little flings nothing.
void Game1FingerController::TapGestureCallback(const Gesture& gesture) {
    velocity = moved = {};
    if (isTapEnabled && !roomTaper) Game1Controller::instance->OnTap(gesture);
}

void Game1FingerController::SingleFingerPanGestureCallback(const Gesture& gesture) {
    const bool goesOn = gesture.phase != GesturePhase::Ended;
    if (!goesOn || !isMoveEnabled || roomTaper) {
        panning = false;
        return;
    }
    if (!std::exchange(panning, true)) TakeHold();
    Drag(gesture.delta / Screen::PixelsPerUnit());
}

// Nothing jumps when it is caught on its way back from an edge.
void Game1FingerController::TakeHold() {
    const Vec2 at = targetPivot->AnchoredPosition(), inside = ClampPosition(at), past = at - inside;
    const Vec2 window = Window().Size();
    curPosition = inside + Vec2{Loose(past.x, window.x), Loose(past.y, window.y)};
    velocity = moved = {};
    ride.Kill();
}

// Over an edge it follows the finger ever less.
void Game1FingerController::Drag(Vec2 by) {
    curPosition += by;
    moved += by;
    const Vec2 inside = ClampPosition(curPosition), past = curPosition - inside;
    const Vec2 window = Window().Size();
    targetPivot->SetAnchoredPosition(inside + Vec2{Tight(past.x, window.x), Tight(past.y, window.y)});
}

void Game1FingerController::ScaleGestureCallback(const Gesture& gesture) {
    if (gesture.phase == GesturePhase::Ended || !isZoomEnabled || roomTaper) {
        pinching = false;
        targetZoomScale = std::clamp(targetZoomScale, minScale, maxScale);
        return;
    }
    if (!std::exchange(pinching, true)) {
        pulledZoom = targetZoomScale;
        velocity = {};
        ride.Kill();
    }
    Pinch(gesture);
}

// The picture goes with the fingers' middle as far as it has room, and gives a little at both ends of its
// zoom.
void Game1FingerController::Pinch(const Gesture& gesture) {
    zoomFocus = Screen::ToCanvas(gesture.focus);
    pulledZoom = std::clamp(pulledZoom * gesture.scale, minScale / mostPull, maxScale * mostPull);
    const float allowed = std::clamp(pulledZoom, minScale, maxScale);
    targetZoomScale = allowed * std::pow(pulledZoom / allowed, zoomGive);
    const Vec2 at = targetPivot->AnchoredPosition(), past = at - ClampPosition(at);
    targetPivot->SetAnchoredPosition(ClampPosition(at + gesture.delta / Screen::PixelsPerUnit()) + past);
}

// ---- between the gestures

void Game1FingerController::OnFrame() {
    const float time = Clock::FrameTime();
    if (roomTaper || ride.IsRunning() || time <= 0) return;
    FollowZoom(time);
    if (panning)
        Measure(time);
    else if (pinching || fingers == 0)
        Glide(time);
}

void Game1FingerController::Measure(float time) {
    velocity = Lerp(velocity, moved / time, freshest);
    moved = {};
}

void Game1FingerController::Glide(float time) {
    const Vec2 inside = ClampPosition(targetPivot->AnchoredPosition());
    Vec2 at = targetPivot->AnchoredPosition();
    if (velocity == Vec2{} && at == inside) return;
    const float slowing = std::pow(braking, time);
    for (float Vec2::* axis : {&Vec2::x, &Vec2::y}) {
        if (at.*axis != inside.*axis) {
            at.*axis = SmoothDamp(at.*axis, inside.*axis, velocity.*axis, wayBack, time);
            if (std::abs(at.*axis - inside.*axis) < 0.5f) at.*axis = inside.*axis;
        } else {
            at.*axis += velocity.*axis * time;
            velocity.*axis *= slowing;
        }
        if (std::abs(velocity.*axis) < slowest) velocity.*axis = 0;
    }
    targetPivot->SetAnchoredPosition(at);
}

// The steps smooth what fingers and wheels tell in jumps.
void Game1FingerController::FollowZoom(float time) {
    if (curZoomFactor == targetZoomScale) return;
    const bool springsBack = !pinching && (curZoomFactor < minScale || curZoomFactor > maxScale);
    float zoom = SmoothDamp(curZoomFactor, targetZoomScale, currentZoomVelocity,
                            springsBack ? wayBack : 3 * time, time);
    if (std::abs(zoom - targetZoomScale) < closeEnough) {
        zoom = targetZoomScale;
        currentZoomVelocity = 0;
    }
    ZoomAbout(zoomFocus, zoom);
}

// What lies over an edge stays so: gliding takes it back.
void Game1FingerController::ZoomAbout(Vec2 focus, float zoom) {
    const Vec2 at = targetPivot->AnchoredPosition(), past = at - ClampPosition(at);
    const Vec2 to = focus - (focus - at) * (zoom / curZoomFactor);
    curZoomFactor = zoom;
    targetPivot->SetScale(zoom);
    targetPivot->SetAnchoredPosition(ClampPosition(to) + past);
    curPosition += targetPivot->AnchoredPosition() - at;  // the finger that stayed may be pulling already
}
