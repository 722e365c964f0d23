#pragma once
#include "game/characters/outfits/armoire_item_info.h"
#include "game/core/tools/screen_singleton.h"
#include "game/platform/adverts/reward_type.h"

class ArmoireListItemCell;

// Shows the video that an item of the wardrobe costs, and hands the item over at its end.
class ArmoireAdHandler : public ScreenSingleton<ArmoireAdHandler>, public IRewardVideoButtonHandler {
public:
    static constexpr const char* placement = "fashion";

    void ShowReward(Ref<ArmoireListItemCell> cell);
    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType rewardType) override;

private:
    armoireItemInfo item;  // the cell may be gone, or show another, before the video ends
    Ref<ArmoireListItemCell> cell;
};
