#pragma once
#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class ContentListItemCell;

// Lies over the card of a story level that only a video opens, for good.
class StoryUnlockADButton : public Component, public TouchListener, public IRewardVideoButtonHandler {
public:
    void ShowReward();
    void OnADSlotClick() { ShowReward(); }
    void RewardConfirm() { ShowReward(); }

    void Show();  // as a question of its own, dropping in over the dimmed card
    void HideMoveComplete();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override {}

    // The card below gives under the finger.
    void OnTouchDown(const Pointer& pointer) override;
    void OnTouchExit(const Pointer& pointer) override;
    void OnClick(const Pointer&) override;

private:
    ContentListItemCell& Cell();

    Ref<Node> moveParent;
    Ref<ContentListItemCell> itemCell;
    FIELDS(moveParent, itemCell)
    CALLS(OnADSlotClick, RewardConfirm, Show, HideMoveComplete)
};
