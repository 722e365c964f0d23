#pragma once
#include "engine/scene/component.h"
#include "game/platform/reward_type.h"

class Button;
class Node;
class RewardVideoButton;
class Text;

// A button that spends one prop a tap, and plays a video for the next one when there is none left.
class PropVideoButton : public Component, public IRewardVideoButtonHandler {
public:
    void OnPropButtonClick();

    void RewardVideoNotAvailable() override;
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType kind) override;

protected:
    virtual int Count() const;             // of hints unless told otherwise
    virtual void Use() {}                  // one prop
    virtual void Reward(RewardType kind);  // the video was watched

    void OnCreate() override;
    void OnStart() override;

private:
    void DisplayNum(int num);
    void SetInteractable(bool on);

    Ref<Text> propNumText;  // these may be missing
    Ref<Node> videoTagImage;
    Ref<Button> selfButton;
    Ref<RewardVideoButton> selfRewardVideoButton;

    FIELDS(propNumText, videoTagImage)
    CALLS(OnPropButtonClick)
};
