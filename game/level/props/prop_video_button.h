#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class RewardVideoButton;
class Text;

// A button whose video brings a prop. It rests from the tap to the video's end, whatever that is.
class PropVideoButton : public Component, public IRewardVideoButtonHandler {
public:
    void RewardVideoNotAvailable() override { SetInteractable(true); }
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override { SetInteractable(true); }

protected:
    virtual void Reward(RewardType kind);  // the video was watched; hints unless told otherwise

    void OnCreate() override;
    void SetInteractable(bool on);
    void AwaitVideo();  // the same tap asks for one
    // With none left the tag shows, and the same tap plays a video. Each of the three parts may be missing.
    void ShowCount(int num, Ref<Text> label, Ref<Node> background, Ref<Node> videoTag);

    Ref<RewardVideoButton> selfRewardVideoButton;  // the node's own unless the scene names another

    FIELDS(selfRewardVideoButton)
};
