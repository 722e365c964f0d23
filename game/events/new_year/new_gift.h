#pragma once
#include "engine/scene/component.h"

class DoorOpen;
class Image;
class Text;

// The door on the New Year panel. With the festival's stars together, it opens on the house in its red dress.
class NewGift : public Component {
public:
    BoundEvent<> onEntered;

    void Init();
    void Enter();

private:
    void OnStart() override { Init(); }
    void unlock();
    float setProgress();
    void loadThumbil();
    Routine OpenDoorAnim();

    Ref<DoorOpen> doorObj;
    Ref<Node> tipObj, maskImgObj;
    Ref<Text> unlockStarText;
    Ref<Image> unLockProssImg;
    int needUnlockStarCount = 21;
    bool b_giftUnlock = false;
    bool entering = false;

    FIELDS(onEntered, doorObj, tipObj, maskImgObj, unlockStarText, unLockProssImg, needUnlockStarCount)
    CALLS(Enter)
};
