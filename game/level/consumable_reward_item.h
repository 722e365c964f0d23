#pragma once
#include "game/level/get_reward_panel.h"
#include "game/level/prop_video_button.h"
#include "game/level/video_reward.h"

// The shop's offer: a hint for a video, whatever the player has already.
class ConsumableRewardItem : public PropVideoButton {
public:
    void OnRewardVideoButtonClick() { SetInteractable(false); }

private:
    void Reward(RewardType) override {
        VideoReward::Give("shop", GetRewardPanel::Shop, 1, 0, GetRewardPanel::Hint);
    }

    CALLS(OnRewardVideoButtonClick)
};
