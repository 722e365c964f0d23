#include "game/homescene/map/game5_finger_controller.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/input/touches.h"
#include "engine/motion/smooth_damp.h"
#include "engine/scene/screen.h"
#include "game/characters/missions/dialogue.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/tools/first_instance.h"
#include "game/homescene/garden/garden_click_manager.h"
#include "game/homescene/map/map_frame.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/room_click_manager.h"
#include "game/modes/find_items/game1_controller.h"

namespace {

// Heights of a map whose lower edge, or for the last two its upper edge, lies on the frame's.
constexpr float startView = 5000, originView = 3680, pulledSky = 6200, pinchedSky = 4200;
constexpr float restingLowest = -620;
constexpr float pulledPerZoom = 6250, restingPerZoom = 3800, pinchedPerZoom = 6450;
constexpr float tabBar = 290, doors = 1100;  // from the lower and the upper edge, in canvas units
constexpr float settleSeconds = 0.2f, zoomOutStep = 0.05f, pinchFrames = 3;

// Where a map of that height stands when its lower edge lies on the frame's.
float Overhang(float height) { return (height * MapFrame::ContentScale() - MapFrame::height) / 2; }

// The same above a phone's home bar, by which the tab bar stands higher.
float OverhangAboveInset(float height) {
    return Overhang(height) + Screen::SafeArea().y * MapFrame::height / Screen::CanvasSize().y;
}

// How far a thing must go to lie between two edges; what is too long keeps to the first.
float WayInto(float from, float to, float first, float last) {
    return from < first ? first - from : std::max(std::min(last - to, 0.f), first - from);
}

// True when the finger is on something of the garden, which has then done what a tap asks of it.
bool TouchesGarden(const Gesture& gesture) {
    return GardenClickManager::Instance && GardenClickManager::Instance->OnTap(gesture);
}

}  // namespace

const bool& Game5FingerController::isMoveEnabled = Guide::homeMapMoves;

void Game5FingerController::OnCreate() {
    if (FirstWins(instance, this)) Input::SetMultiTouch(true);  // a jigsaw has switched it off
}

void Game5FingerController::OnStart() {
    BackToStartPos();
    const Ref<GestureArea> gestures = node->Add<GestureArea>();
    gestures->onTap.Add(this, &Game5FingerController::TapGestureCallback);
    gestures->onPan.Add(this, &Game5FingerController::SingleFingerPanGestureCallback);
    gestures->onPinch.Add(this, &Game5FingerController::ScaleGestureCallback);
    roomClickManagers = node->GetAllInChildren<RoomClickManager>(false);
    Dialogue::onAnyOpened.Add(this, &Game5FingerController::MakeRoomFor);
}

// ---- places

// A guide that holds the map finds everything where it is at zoom 1.
void Game5FingerController::SetHeight(float y) {
    settling.Kill();
    isPanning = false;
    if (!isMoveEnabled) {
        targetPivot->SetScale(curZoomFactor = targetZoomScale = 1);
        targetPivot->SetAnchoredPosition({0, 0});
    }
    targetPivot->SetAnchoredPosition({targetPivot->AnchoredPosition().x, y});
}

void Game5FingerController::BackToOriginPos() { SetHeight(OverhangAboveInset(originView)); }
void Game5FingerController::BackToStartPos() { SetHeight(OverhangAboveInset(startView)); }
void Game5FingerController::BackToMaxPos() { SetHeight(yMaxClamp); }

// Where the bounds cross, the lower one wins.
Vec2 Game5FingerController::Clamped(Vec2 position, const Bounds& bounds) {
    const Vec2 zoomed = Vec2{std::abs(targetPivot->Scale().x - 1), std::abs(targetPivot->Scale().y - 1)} / 2;
    const float sideways = targetPivot->Size().x * zoomed.x;
    const float lowest = bounds.lowest - bounds.lowestPerZoom * zoomed.y;
    yMaxClamp = OverhangAboveInset(YmoveMaxLimit) + bounds.highestPerZoom * zoomed.y;
    return {std::clamp(position.x, -sideways, sideways),
            position.y < lowest ? lowest : std::min(position.y, yMaxClamp)};
}

// ---- tap

void Game5FingerController::TapGestureCallback(const Gesture& gesture) {
    if (!IsActive() || !isTapEnabled || gesture.phase != GesturePhase::Ended) return;
    if (!roomTaper) {
        if (Game1Controller::instance) Game1Controller::instance->OnTap(gesture);
        return;
    }
    if (Touches::Hit(Screen::ToCanvas(gesture.focus)) || TouchesGarden(gesture)) return;
    for (const Ref<RoomClickManager>& room : roomClickManagers)
        if (room->OnTap(gesture)) return room->ShowOrHideLevelUp(true);
    if (!roomClickManagers.empty()) roomClickManagers.front()->ShowOrHideLevelUp(false);
}

// ---- pan

void Game5FingerController::SingleFingerPanGestureCallback(const Gesture& gesture) {
    if (!IsActive() || !isMoveEnabled)
        SlideOnHeldMap(gesture);
    else if (gesture.phase == GesturePhase::Began)
        BeginPan(gesture);
    else if (gesture.phase == GesturePhase::Moved && isPanning)
        Pan(gesture);
    else if (std::exchange(isPanning, false))
        OffsetMaxMinPosX();
}

// The coins' guide holds the map, and its hand slides over the coins.
void Game5FingerController::SlideOnHeldMap(const Gesture& gesture) {
    isPanning = false;
    if (IsActive() && Board().CoinTutor && gesture.phase != GesturePhase::Ended) TouchesGarden(gesture);
}

void Game5FingerController::BeginPan(const Gesture& gesture) {
    settling.Kill();
    isPanning = true;
    canMovePos = !TouchesGarden(gesture);
    DecorateLevelUp::OnScreen().Hide();
    curPosition = targetPivot->AnchoredPosition();
}

// A finger that slides over coins collects them, and leaves the map where it is.
void Game5FingerController::Pan(const Gesture& gesture) {
    if (TouchesGarden(gesture)) canMovePos = false;
    if (!canMovePos || !isPanning) return;
    curPosition = Clamped(curPosition + gesture.delta / canvasScaler,
                          {-Overhang(pulledSky), pulledPerZoom, YmoveMaxLimit});
    targetPivot->SetAnchoredPosition(curPosition);
}

// Let go, the map springs back from the sky.
void Game5FingerController::OffsetMaxMinPosX() {
    curPosition = Clamped(curPosition, {restingLowest, restingPerZoom, YmoveMaxLimit});
    settling = MoveAnchored(targetPivot, curPosition, settleSeconds);
}

// Words and answers come to stand between the doors at both sides and the tab bar.
void Game5FingerController::MakeRoomFor(const Dialogue& speech) {
    const Rect whole = Rect::Around({}, Screen::CanvasSize()), safe = Screen::SafeArea();
    const Rect place = speech.OpenPlace();
    if (!IsActive() || !isMoveEnabled || !whole.Overlaps(place)) return;
    const float lowest = whole.y + safe.y + tabBar, highest = whole.y + safe.Top() - doors;
    const Vec2 shift{WayInto(place.x, place.Right(), whole.x, whole.Right()),
                     WayInto(place.y, place.Top(), lowest, highest)};
    settling.Kill();
    isPanning = false;
    curPosition = targetPivot->AnchoredPosition() + shift / (targetPivot->Parent()->WorldScale().y * 100);
    OffsetMaxMinPosX();
}

// ---- zoom

void Game5FingerController::ScaleGestureCallback(const Gesture& gesture) {
    if (!IsActive() || !isZoomEnabled || !isMoveEnabled || gesture.phase != GesturePhase::Moved) return;
    pinchFocus = gesture.focus;
    ZoomTowards(curZoomFactor + zoomSpeed * (gesture.scale - 1), pinchFrames * Clock::FrameTime());
}

void Game5FingerController::scaleExcute(Vec2) {
    targetPivot->SetAnchoredPosition({0, YmoveMaxLimit});
    ZoomTowards(curZoomFactor - zoomOutStep * zoomSpeed, Clock::FrameTime());
}

// What lies under the fingers stays there.
void Game5FingerController::ZoomTowards(float target, float smoothing) {
    settling.Kill();
    isPanning = false;
    targetZoomScale = target;
    if (smoothing > 0)
        curZoomFactor = SmoothDamp(curZoomFactor, target, currentZoomVelocity, smoothing, Clock::FrameTime());
    curZoomFactor = std::clamp(curZoomFactor, minScale, maxScale);

    const Vec2 held = targetPivot->FromCanvas(Screen::ToCanvas(pinchFocus));
    const Vec2 shift = held * (targetPivot->Scale().x - curZoomFactor);
    targetPivot->SetScale(curZoomFactor);
    targetPivot->SetAnchoredPosition(Clamped(targetPivot->AnchoredPosition() + shift,
                                             {-Overhang(pinchedSky), pulledPerZoom, pinchedPerZoom}));
}
