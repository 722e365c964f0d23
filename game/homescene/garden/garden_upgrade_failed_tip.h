#pragma once
#include "game/homescene/unlock/slide_in_tip.h"

class Text;

// Tells how many stars the garden's next level still wants, and leads to the next level to play.
class GardenUpgradeFailedTip : public SlideInTip {
public:
    void InitMySelf(int upgradeNeedStarNum);
    void CloseMySelf() { PlayHide(); }

private:
    Ref<Text> tipText;
    FIELDS_WITH(SlideInTip, tipText)
    CALLS_WITH(SlideInTip, CloseMySelf)
};
