#include "game/story/clues/hander_mgr.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/motion/smooth_damp.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void MapBound::CheckSingleSlide(Node& target, const Node& viewport, Vec2 by) const {
    const Vec2 beyond = (levelDefaultSize * target.Scale().x - viewport.Size()) / 2;
    const Vec2 most{std::max(beyond.x, 0.f), std::max(beyond.y, 0.f)}, to = target.AnchoredPosition() + by;
    target.SetAnchoredPosition({std::clamp(to.x, -most.x, most.x), std::clamp(to.y, -most.y, most.y)});
}

void HanderMgr::OnCreate() {
    const Ref<GestureArea> area = node->Get<GestureArea>();
    area->onPan.Add(this, &HanderMgr::OnPan);
    area->onPinch.Add(this, &HanderMgr::OnPinch);
}

// On a tablet the picture is as wide as on a phone: else its upper and lower things would be out of reach.
void HanderMgr::Init(float scaleInit, float width, Ref<Node> target, bool isClose) {
    UnInitGesture();
    Target = target;
    Input::SetMultiTouch(true);
    const Vec2 canvas = Screen::CanvasSize();
    minScale = std::min(canvas.x, canvas.y * 9 / 16) / width / node->Scale().x;
    maxScale = 2 * minScale;
    curZoomFactor = scaleInit == 0 ? minScale : scaleInit;
    currentZoomVelocity = 0;
    Target->SetScale(curZoomFactor);
    mapBound = {Target->Size()};
    if (!isClose) InitGesture();
}

void HanderMgr::UnInit() {
    Input::SetMultiTouch(false);
    UnInitGesture();
}

void HanderMgr::OnPan(const Gesture& gesture) {
    if (hasGestures && Target && gesture.phase == GesturePhase::Moved)
        mapBound.CheckSingleSlide(*Target, *node, gesture.delta / Screen::PixelsPerUnit() / node->Scale().x);
}

void HanderMgr::OnPinch(const Gesture& gesture) {
    if (!hasGestures || !Target || gesture.phase != GesturePhase::Moved) return;
    const float time = Clock::FrameTime(), targetZoomScale = curZoomFactor + zoomSpeed * (gesture.scale - 1);
    curZoomFactor = std::clamp(
        SmoothDamp(curZoomFactor, targetZoomScale, currentZoomVelocity, 3 * time, time), minScale, maxScale);
    Target->SetScale(curZoomFactor);
    mapBound.CheckTwoFingersScale(*Target, *node);
}
