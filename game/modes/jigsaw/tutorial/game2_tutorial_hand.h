#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

// The hand that shows how a piece is dragged to its place.
class Game2TutorialHand : public Component {
public:
    void StartMove(Vec2 start, Vec2 end, bool repeat);  // world places
    void EndRepeatMove();                               // back to its start
    void EndSingleMove();                               // the tutorial takes its next step

private:
    Vec2 moveStartPosition;
    Tween move;
};
