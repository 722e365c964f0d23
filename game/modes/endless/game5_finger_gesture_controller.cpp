/*
 * Lets one finger slide the endless wall sideways and turns a tap into a place and its chip. Init
 * has to wait until the area has its final size, since the limits of the slide are worked out from
 * that width.
 */
#include "game/modes/endless/game5_finger_gesture_controller.h"

#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/scene/screen.h"
#include "game/modes/endless/game5_controller.h"
#include "game/modes/endless/grid_node.h"

void Game5FingerGestureController::OnCreate() { Input::SetMultiTouch(false); }

void Game5FingerGestureController::Init() {
    targetPivot = templateAreaRT;
    isZoomEnabled = false;
    SetGestureEnableState(true);
    Start();
}

void Game5FingerGestureController::SetGestureEnableState(bool on) { isTapEnabled = isMoveEnabled = on; }

// Until an edge meets the screen's, also for a picture that is narrower than that.
Vec2 Game5FingerGestureController::ClampAt(Vec2 position, float) const {
    // A screen 1000 wide and an area of 2000 give a middle of 500 and play of 500: x runs from 0,
    // right edges together, to 1000, left edges together.
    const float middle = Window().width / 2, play = std::abs(templateAreaRT->Size().x / 2 - middle);
    return {std::clamp(position.x, middle - play, middle + play), 0};
}

void Game5FingerGestureController::OnTap(const Gesture& gesture) {
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    if (!templateAreaRT->ContainsCanvasPoint(point)) return;
    clickedGridNode = Game5Controller::Instance->GetClickedGridNode(point);
    if (clickedGridNode)
        matchingElementHolder = Game5Controller::Instance->GetMatchingElementHolder(*clickedGridNode);
}
