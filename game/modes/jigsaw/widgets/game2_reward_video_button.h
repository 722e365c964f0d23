#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

// Makes its button ask for a video on behalf of a panel.
class Game2RewardVideoButton : public Component {
public:
    Ref<Component> targetRewardVideoHandle;  // an IRewardVideoHandler

private:
    void OnStart() override;
    void ShowVideo();

    RewardType adsRewardType = RewardType::Template;
    FIELDS(adsRewardType)
};
