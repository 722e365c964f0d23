#pragma once
#include <deque>
#include <functional>
#include <string>

#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/homescene/garden/garden_layout.h"

// Flies its node from its resting place over some points of a path, drawn by chance, and away.
class FlyPathController : public Component {
public:
    struct Path {
        std::string posKey;
        int posCount = 0;
        Vec2 startPos, endPos;
        float endFlyTime = 1;
        float speed = 1;
        bool isNeedChange = false;     // it turns to look where it flies
        std::function<void()> action;  // at the end of a flight
    };

    void SetUp(Path path);
    bool IsFlying() const { return isPlay; }
    void StartPlayTween();
    void PlayEndTween();  // leaves now
    void ClearAndResetState();
    void TweenPause() { tween.Pause(); }
    void TweenPlay() { tween.Resume(); }

private:
    void NextLeg();
    Tween FlyTo(Vec2 target, float seconds);
    float SecondsTo(Vec2 target) const;
    void EndFlight();

    Path path;
    std::deque<FlyPathData> posDatas;  // still to visit
    Tween tween;                       // the leg, or the wait after it: either goes on where it was paused
    bool isPlay = false;
};
