#pragma once
#include "game/level/win/win_panel.h"
#include "game/platform/adverts/reward_type.h"

// A win short of perfect: a video brings a hint, and with it another go at the level.
class NormalWinPanel : public WinPanel, public IRewardVideoButtonHandler {
public:
    void RewardVideoNotAvailable() override { SetButtons(true); }
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override { SetButtons(true); }

private:
    void OnCreate() override;
};
