#pragma once
#include <string>

#include "game/level/win/level_end_panel.h"
#include "game/platform/adverts/reward_type.h"

// Time is up in a timed find-items level: try again, with a hint from a video if the player likes.
class DefeatPanel : public LevelEndPanel, public IRewardVideoButtonHandler {
public:
    void OnWatchVideoButtonClick() override;
    void OnRestartButtonClick();

    void RewardVideoNotAvailable() override { SetButtons(true); }
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override { SetButtons(true); }

private:
    void OnCreate() override;
    void SetButtons(bool on) override;
    static void Report(const std::string& event);

    Ref<Button> restartButton;
    Ref<Node> tipText;  // tells what the video brings

    FIELDS_WITH(LevelEndPanel, restartButton, tipText)
    CALLS_WITH(LevelEndPanel, OnRestartButtonClick)
};
