#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

// The hand that points at the themes' button until the player has pressed it once. It steps aside while a
// guide points at something else.
class ThemeHand : public Component {
public:
    void StartTutor();
    void StopTutor();  // for good

private:
    void OnFrame() override { ShowHand(); }
    void ShowHand();
    void ToLeft();
    void ToRight();
    Tween& Go(Vec2 place, float scale, float seconds);

    Ref<Node> rectHand;
    Vec2 startPos, endPos;
    float startScale = 1, endScale = 1;
    float toLeftTime = 0.5f, toRightTime = 0.5f;
    Tween tweenPos, tweenScale;
    bool isPointing = false;
    FIELDS(rectHand, startPos, endPos, startScale, endScale, toLeftTime, toRightTime)
};
