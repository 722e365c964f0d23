#pragma once
#include "game/level/props/prop_video_button.h"

// The hint button below a find-items picture.
class BottomProp : public PropVideoButton {
public:
    void OnSeekPropertyButtonClick();
    void RewardVideoClosed(RewardType) override;

private:
    void OnStart() override;
    void OfferVideoAtNone(int num);

    CALLS(OnSeekPropertyButtonClick)
};
