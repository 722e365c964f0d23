/*
 * Turns gestures into play on two pictures that move as one. The upper picture is the one that is
 * moved and zoomed, and OnMoved carries its position and scale over to the lower. A tap is looked
 * up in the picture whose window it hits: a find goes to Game3Controller, a miss puts up an error
 * indicator, and while that exists further taps only shake it.
 */
#include "game/modes/spot_difference/game3_finger_gesture_controller.h"

#include "engine/input/gestures.h"
#include "engine/scene/screen.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/play/error_indicator.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_controller.h"
#include "game/modes/spot_difference/game3_data_manager.h"

void Game3FingerGestureController::Init(Ref<Game3CompareImage> upper, Ref<Game3CompareImage> lower) {
    upperImage = upper;
    lowerImage = lower;
    targetPivot = upper->node;
    mapSize = targetPivot->Size();
    minScale = minZoomScale;
    maxScale = maxZoomScale;
    SetZoom(minScale);
    // Stays off until the controller has finished its opening animation.
    SetGestureEnableState(false);
    Start();
}

void Game3FingerGestureController::SetGestureEnableState(bool on) {
    isTapEnabled = on;
    // During a spotlight the pictures must stand still, yet the place it shows has to take a tap.
    isMoveEnabled = isZoomEnabled = on && !Game3Controller::Instance->mandatoryFocusState;
}

// ---- two as one

Rect Game3FingerGestureController::Window() const { return Rect::Around({}, mapSize); }

Ref<Game3CompareImage> Game3FingerGestureController::PictureAt(Vec2 canvasPoint) const {
    // The window is tested, not the picture, because a zoomed picture reaches beyond its window.
    for (const Ref<Game3CompareImage>& picture : {upperImage, lowerImage})
        if (picture->node->Parent()->ContainsCanvasPoint(canvasPoint)) return picture;
    return nullptr;
}

// With a finger on each picture, they zoom about their middles.
Vec2 Game3FingerGestureController::BesideWindow(Vec2 canvasPoint) const {
    const Ref<Game3CompareImage> picture = PictureAt(canvasPoint);
    // Each point is given relative to its own window, so fingers on different pictures share one
    // set of coordinates; outside both it is zero.
    return picture ? picture->node->Parent()->FromCanvas(canvasPoint) : Vec2{};
}

void Game3FingerGestureController::OnMoved() {
    // The same anchored position fits both, as each picture lies in its own window.
    lowerImage->node->SetAnchoredPosition(targetPivot->AnchoredPosition());
    lowerImage->node->SetScale(targetPivot->Scale());
}

// ---- taps

void Game3FingerGestureController::OnTap(const Gesture& gesture) {
    if (Game3DataManager::currentGameState != Game3GameState::Play) return;
    if (currentErrorIndicator) {
        currentErrorIndicator->ErrorIndicatorShake();
        return AudioManager::PlayWrongSound();
    }
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    const Ref<Game3CompareImage> picture = PictureAt(point);
    if (!picture) return;
    const int index = picture->GetBelongedDifferentiaIndex(point);
    // Hits and misses are both recorded, but not taps beside the windows or during an indicator.
    CommonTopBar::Instance->RecordUserTouch(index >= 0);
    if (index < 0) return FindDifferentiaFail(point);
    // Dividing by 100 turns canvas into world units, (250, 400) into (2.5, 4), and the burst grows
    // with the zoom.
    PlayFindSuccessParticle(point / 100, curZoomFactor);
    Game3Controller::Instance->FindOneDifferentiaSuccessfully(index);
}

void Game3FingerGestureController::FindDifferentiaFail(Vec2 canvasPoint) {
    // Remembered so that OnTap can tell whether the last miss still shows.
    currentErrorIndicator = errorIndicator.Make(middleAreaTF)->Get<ErrorIndicator>();
    currentErrorIndicator->node->SetWorldPosition(canvasPoint / 100);
    AudioManager::PlayWrongSound();
}

void Game3FingerGestureController::PlayFindSuccessParticle(Vec2 worldPosition, float scale) const {
    const Ref<Node> burst = successParticle.Make(middleAreaTF);
    burst->SetWorldPosition(worldPosition);
    burst->SetScale(scale);
}
