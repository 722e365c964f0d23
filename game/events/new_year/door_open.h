#pragma once
#include "engine/scene/scenes.h"

class Image;

// A double door that swings open on a bright light, and the flash that follows.
class DoorOpen : public Component {
public:
    void PlayAnim();
    void PlayFlashLight();

private:
    void OnCreate() override;
    void Open(float progress);
    void scaleBoard(float progress);

    Ref<Node> leftDoor, rightDoor, light;
    Template board;
    Ref<Image> lightObj;  // the flash, once it was needed
    float doorWidth = 0, doorHeight = 0;

    FIELDS(leftDoor, rightDoor, light, board)
};
