#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class RawImage;
class RewardVideoButton;

// A small panel that offers the level on the board for a video, to be played in the timed mode.
class RewardToUnlockTemplate : public Component, public IRewardVideoButtonHandler {
public:
    void SetThumbnail(std::string templateName);  // in grey
    void OnClickClose();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override {}

private:
    void OnCreate() override;

    Ref<RewardVideoButton> rewardButton;
    Ref<RawImage> thumbnail;

    FIELDS(rewardButton, thumbnail)
    CALLS(SetThumbnail, OnClickClose)
};
