/*
 * Zooms and pans one clue picture inside the room between the bars. Init derives the scale limits
 * and sets the first zoom; after that pinches go through Zoom and pans through MapBound, and both
 * end in the same clamp on the position. Gestures are ignored until InitGesture turns them on,
 * which Init does unless isClose is set.
 */
#include "game/story/clues/hander_mgr.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/input/gestures.h"
#include "engine/input/input.h"
#include "engine/motion/smooth_damp.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void MapBound::CheckSingleSlide(Node& target, const Node& viewport, Vec2 by) const {
    // A picture 1000 wide at scale 1.5 in a window 900 wide sticks out by 300 on either side, so x
    // stays between -300 and 300.
    const Vec2 beyond = (levelDefaultSize * target.Scale().x - viewport.Size()) / 2;
    const Vec2 most{std::max(beyond.x, 0.f), std::max(beyond.y, 0.f)}, to = target.AnchoredPosition() + by;
    target.SetAnchoredPosition({std::clamp(to.x, -most.x, most.x), std::clamp(to.y, -most.y, most.y)});
}

void HanderMgr::OnCreate() {
    const Ref<GestureArea> area = node->Get<GestureArea>();
    area->onPan.Add(this, &HanderMgr::OnPan);
    area->onPinch.Add(this, &HanderMgr::OnPinch);
}

// On a tablet the picture is as wide as on a phone, and with a banner a little less: else its upper and lower
// things would be out of reach.
static float WidthIn(Vec2 room) {
    constexpr float least = 1.31f;  // of its width is the height that shows
    const Vec2 canvas = Screen::CanvasSize();
    return std::min({canvas.x, canvas.y * 9 / 16, room.y / least});
}

void HanderMgr::Init(float scaleInit, float width, Ref<Node> target, bool isClose) {
    UnInitGesture();
    Target = target;
    Input::SetMultiTouch(true);
    // The node's own scale is divided out, since it enlarges the picture too: 1200 shown as 1080
    // needs 0.9 from both scales together.
    minScale = WidthIn(node->Size()) / width / node->Scale().x;
    maxScale = 2 * minScale;
    currentZoomVelocity = 0;
    mapBound = {Target->Size()};
    // For a node narrower than the level's width, the height is chosen to fill the room exactly at
    // minScale.
    picture = Target->Size().x < width ? Vec2{width, node->Size().y / minScale} : Target->Size();
    Zoom(scaleInit == 0 ? minScale : scaleInit);
    if (!isClose) InitGesture();
}

void HanderMgr::Zoom(float to) {
    curZoomFactor = to;
    Target->SetScale(to);
    const Vec2 whole = picture * to, room = node->Size();
    seen->SetSize({std::min(whole.x, room.x), std::min(whole.y, room.y)});
    // A smaller scale leaves less way to move, so the old position may now bare an edge.
    mapBound.CheckTwoFingersScale(*Target, *node);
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
    Zoom(std::clamp(SmoothDamp(curZoomFactor, targetZoomScale, currentZoomVelocity, 3 * time, time), minScale,
                    maxScale));
}
