#pragma once
#include "engine/scene/component.h"

// The hints beside a guide's spotlight: how to zoom, and a hand that shows where to tap.
class TutorialGroup : public Component {
public:
    void SetTutorialZoomActiveState(bool state);
    void SetTutorialTapActiveState(bool state);
    void SetTutorialTapHandPosition(Vec2 worldPosition);

private:
    Ref<Node> tutorialZoomTF, tutorialTapTF, tutorialTapHandTF;
    FIELDS(tutorialZoomTF, tutorialTapTF, tutorialTapHandTF)
};
