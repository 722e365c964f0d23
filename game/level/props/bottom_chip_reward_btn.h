#pragma once
#include "game/platform/adverts/reward_video_button.h"

// A video button among the chips: always a video, and named by what it brings rather than by its place.
class BottomChipRewardBtn : public RewardVideoButton {
public:
    std::string GetRewardPoint() const override;

private:
    bool OwnsProp() const override { return false; }
};
