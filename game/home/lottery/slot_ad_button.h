#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class SlotUI;

// The lottery's draw for a video, with the dialog that a template may ask with first.
class SlotADButton : public Component, public IRewardVideoButtonHandler {
public:
    void OnADSlotClick() { ShowReward(); }
    void RewardConfirm() { ShowReward(); }

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType kind) override { Reward(kind, slotUI); }
    void RewardVideoClosed(RewardType) override {}

    void Show();
    void Hide() {}
    void HideMoveComplete();

private:
    void ShowReward();
    static void Reward(RewardType kind, Ref<SlotUI> lottery);

    Ref<Node> moveParent;
    Ref<SlotUI> slotUI;

    FIELDS(moveParent, slotUI)
    CALLS(OnADSlotClick, RewardConfirm, Show, Hide, HideMoveComplete)
};
