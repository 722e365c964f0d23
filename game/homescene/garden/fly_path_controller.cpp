/*
 * Flies a node leg by leg along points drawn by chance. After SetUp, StartPlayTween draws the
 * points; NextLeg takes one, flies there, waits and comes round again. With none left it flies to
 * the end position, and the node is put back at its start.
 */
#include "game/homescene/garden/fly_path_controller.h"

#include <cmath>

#include "engine/scene/node.h"

void FlyPathController::SetUp(Path to) {
    path = std::move(to);
    node->SetAnchoredPosition(path.startPos);
}

void FlyPathController::StartPlayTween() {
    isPlay = true;
    posDatas = FlyPathDataMgr::GetRandomVector2sByKey(path.posKey, path.posCount);
    NextLeg();
}

void FlyPathController::NextLeg() {
    if (posDatas.empty()) {
        FlyTo(path.endPos, path.endFlyTime * SecondsTo(path.endPos)).OnComplete([this] {
            ClearAndResetState();
        });
        return;
    }
    const FlyPathData point = posDatas.front();
    posDatas.pop_front();
    FlyTo(point.Place(), point.flyTime * SecondsTo(point.Place())).OnComplete([this, point] {
        tween = CallAfter(point.waitTime, [this] { NextLeg(); }, this);
    });
}

float FlyPathController::SecondsTo(Vec2 target) const {
    // Yields a base time that the callers multiply by their flyTime: 600 units at speed 300 take 2
    // seconds, and a flyTime of 1.5 makes that 3.
    return (target - node->AnchoredPosition()).Length() / path.speed;
}

Tween FlyPathController::FlyTo(Vec2 target, float seconds) {
    const Vec2 scale = node->Scale();
    if (path.isNeedChange)
        node->SetScale({std::copysign(scale.x, target.x - node->AnchoredPosition().x), scale.y});
    // Stops a leg or wait still running, which could otherwise call NextLeg in the middle of this
    // flight.
    tween.Kill();
    return tween = MoveAnchored(node, target, seconds).SetEase(Ease::Linear);
}

void FlyPathController::EndFlight() {
    posDatas.clear();
    tween.Kill();
    isPlay = false;
    if (path.action) path.action();
}

void FlyPathController::PlayEndTween() {
    // IsFlying turns false here, at departure and not on arrival.
    EndFlight();
    FlyTo(path.endPos, path.endFlyTime).OnComplete([this] { ClearAndResetState(); });
}

void FlyPathController::ClearAndResetState() {
    EndFlight();
    node->SetAnchoredPosition(path.startPos);
}
