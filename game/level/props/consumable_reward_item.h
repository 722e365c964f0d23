#pragma once
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/prop_video_button.h"
#include "game/level/props/video_reward.h"

// The shop's offer: a hint for a video, whatever the player has already.
class ConsumableRewardItem : public PropVideoButton {
public:
    void OnRewardVideoButtonClick() { AwaitVideo(); }

private:
    void Reward(RewardType) override {
        VideoReward::Give("shop", GetRewardPanel::Shop, 1, 0, GetRewardPanel::Hint);
    }

    CALLS(OnRewardVideoButtonClick)
};
