/*
 * Declares the present's box, whose two rotate methods name each other as the next step and so
 * keep it swinging from side to side.
 */
#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Particles;

// The present that rocks in front of the house until the player opens it.
class PresentBox : public Component {
public:
    void setBoxSate(bool locked);
    void Open();
    // Stays true after the first Open, so the same box cannot be opened twice.
    bool IsOpening() const { return playOpenAnim; }

private:
    void rotateSelfLeft() { Rock(15, &PresentBox::rotateSelfRight); }
    void rotateSelfRight() { Rock(-15, &PresentBox::rotateSelfLeft); }
    void Rock(float degrees, void (PresentBox::*next)());
    void waitForRotate();
    void StopRocking();

    Sprite BoxlockedImage, BoxOpenImage;
    Ref<Node> Lock;
    Ref<Particles> unlockParticle;
    int rotateTimes = 0;
    bool playOpenAnim = false;

    FIELDS(BoxlockedImage, BoxOpenImage, Lock, unlockParticle)
};
