#include "game/level/play/pan_zoom.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/core/clock.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/motion/smooth_damp.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/rubber_band.h"

namespace {

constexpr float wayBack = 0.09f;    // seconds that give the pace of the way back over an edge
constexpr float braking = 0.06f;    // share of the speed left after a second
constexpr float slowest = 12;       // units a second; below it the picture stands
constexpr float catchSpeed = 400;   // a touch on a faster picture only stops it
constexpr float stiffness = 0.35f;  // how much of a pull over an edge is followed at first
constexpr float freshest = 0.45f;   // weight of the newest frame in the speed of a fling
constexpr float zoomGive = 0.25f,
                mostPull = 1.6f;  // past a limit: the power by which the zoom follows, and how far
constexpr float closeEnough = 0.0005f;

// It shows an eighth of the window at most.
RubberBand Edge(Vec2 window) { return {window / 8, stiffness}; }

Vec2 Turned(Vec2 point, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180, cos = std::cos(angle),
                sin = std::sin(angle);
    return {point.x * cos - point.y * sin, point.x * sin + point.y * cos};
}

// The upright box around a turned rectangle.
Vec2 TurnedSize(Vec2 size, float degrees) {
    const Vec2 across = Turned({size.x, 0}, degrees), up = Turned({0, size.y}, degrees);
    return {std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y)};
}

float Nearest(float value, float half, float low, float high) {
    if (2 * half <= high - low) return (low + high) / 2;
    return std::clamp(value, high - half, low + half);
}

}  // namespace

void PanZoom::OnCreate() { Input::SetMultiTouch(true); }

void PanZoom::OnStart() {
    const auto area = node->Get<GestureArea>();
    area->onFingers.Add(this, &PanZoom::OnFingers);
    area->onTap.Add(this, &PanZoom::TapGestureCallback);
    area->onPan.Add(this, &PanZoom::SingleFingerPanGestureCallback);
    area->onPinch.Add(this, &PanZoom::ScaleGestureCallback);
}

// ---- the window

Rect PanZoom::Window() const { return Rect::Around({}, Screen::CanvasSize()); }

Vec2 PanZoom::ClampPosition(Vec2 position) const { return ClampAt(position, curZoomFactor); }

Vec2 PanZoom::ClampAt(Vec2 position, float zoom) const {
    const Rect window = Window();
    const Vec2 half = TurnedSize(mapSize, targetPivot->Rotation()) * zoom / 2;
    return {Nearest(position.x, half.x, window.x, window.Right()),
            Nearest(position.y, half.y, window.y, window.Top())};
}

bool PanZoom::RectContains(const Rect& rect, const Rect& inside) {
    return rect.Contains(inside.Min()) && rect.Contains({inside.Right(), inside.Top()});
}

bool PanZoom::IsRtInsideScreen(const Node& thing) const {
    const Rect window = Window();
    return RectContains(Rect::Around(window.Centre() / 100, window.Size() / 100), thing.WorldRect());
}

Vec2 PanZoom::InTheMiddle() const {
    return Turned(Window().Centre() - targetPivot->AnchoredPosition(), -targetPivot->Rotation()) /
           curZoomFactor;
}

bool PanZoom::IsAtRest() const {
    const Vec2 at = targetPivot->AnchoredPosition();
    return curZoomFactor == targetZoomScale && (ClampPosition(at) - at).Length() < 1;
}

void PanZoom::Start() { roomTaper = false; }

void PanZoom::SetZoom(float zoom) {
    curZoomFactor = targetZoomScale = zoom;
    currentZoomVelocity = 0;
    targetPivot->SetScale(zoom);
    OnMoved();
}

void PanZoom::MoveTo(Vec2 position) {
    targetPivot->SetAnchoredPosition(position);
    OnMoved();
}

// Both go evenly between two places that fill the window, so it stays filled all the way.
Tween PanZoom::RideTo(Vec2 place, float zoom, float seconds) {
    Stop();
    const Vec2 from = targetPivot->AnchoredPosition();
    const float zoomFrom = curZoomFactor, zoomTo = std::clamp(zoom, minScale, maxScale);
    const Vec2 to = ClampAt(Window().Centre() - Turned(place, targetPivot->Rotation()) * zoomTo, zoomTo);
    const auto go = [=, this](float share) {
        SetZoom(Lerp(zoomFrom, zoomTo, share));
        MoveTo(Lerp(from, to, share));
    };
    return ride = TweenNumber(0, 1, seconds, go, this).SetEase(Ease::InOutCubic);
}

void PanZoom::Stop() {
    ride.Kill();
    panning = pinching = false;
    velocity = moved = {};
    SetZoom(targetPivot->Scale().x);
    targetZoomScale = std::clamp(curZoomFactor, minScale, maxScale);
}

// ---- gestures

void PanZoom::OnFingers(int count) {
    if (count > 0 && fingers == 0) {
        isCatching = velocity.Length() > catchSpeed;
        velocity = {};
    }
    fingers = count;
}

// A finger that shook a little flings nothing.
void PanZoom::TapGestureCallback(const Gesture& gesture) {
    velocity = moved = {};
    if (isTapEnabled && TakesTaps()) OnTap(gesture);
}

void PanZoom::SingleFingerPanGestureCallback(const Gesture& gesture) {
    const bool goesOn = gesture.phase != GesturePhase::Ended;
    if (!goesOn || !isMoveEnabled || roomTaper) {
        panning = false;
        return;
    }
    if (!std::exchange(panning, true)) TakeHold();
    Drag(gesture.delta / Screen::PixelsPerUnit());
}

// Nothing jumps when it is caught on its way back from an edge.
void PanZoom::TakeHold() {
    const Vec2 at = targetPivot->AnchoredPosition(), inside = ClampPosition(at), past = at - inside;
    curPosition = inside + Edge(Window().Size()).Loose(past);
    velocity = moved = {};
    ride.Kill();
}

// Over an edge it follows the finger ever less.
void PanZoom::Drag(Vec2 by) {
    curPosition += by;
    moved += by;
    if (!springy) curPosition = ClampPosition(curPosition);
    const Vec2 inside = ClampPosition(curPosition), past = curPosition - inside;
    MoveTo(inside + Edge(Window().Size()).Tight(past));
}

void PanZoom::ScaleGestureCallback(const Gesture& gesture) {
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
void PanZoom::Pinch(const Gesture& gesture) {
    zoomFocus = BesideWindow(Screen::ToCanvas(gesture.focus));
    const float pull = springy ? mostPull : 1;
    pulledZoom = std::clamp(pulledZoom * gesture.scale, minScale / pull, maxScale * pull);
    const float allowed = std::clamp(pulledZoom, minScale, maxScale);
    targetZoomScale = allowed * std::pow(pulledZoom / allowed, zoomGive);
    const Vec2 at = targetPivot->AnchoredPosition(), past = at - ClampPosition(at);
    MoveTo(ClampPosition(at + gesture.delta / Screen::PixelsPerUnit()) + past);
}

// ---- between the gestures

void PanZoom::OnFrame() {
    const float time = Clock::FrameTime();
    if (roomTaper || ride.IsRunning() || time <= 0) return;
    FollowZoom(time);
    if (panning)
        Measure(time);
    else if (pinching || fingers == 0)
        Glide(time);
}

void PanZoom::Measure(float time) {
    if (momentum) velocity = Lerp(velocity, moved / time, freshest);
    moved = {};
}

void PanZoom::Glide(float time) {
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
    MoveTo(springy ? at : ClampPosition(at));
}

// The steps smooth what fingers and wheels tell in jumps.
void PanZoom::FollowZoom(float time) {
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
void PanZoom::ZoomAbout(Vec2 focus, float zoom) {
    const Vec2 at = targetPivot->AnchoredPosition(), past = at - ClampPosition(at);
    const Vec2 to = focus - (focus - at) * (zoom / curZoomFactor);
    curZoomFactor = zoom;
    targetPivot->SetScale(zoom);
    MoveTo(ClampPosition(to) + past);
    curPosition += targetPivot->AnchoredPosition() - at;  // the finger that stayed may be pulling already
}
