#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class CanvasGroup;
class Text;

// The present for a first perfect level: two hints for a video, or no, thanks.
class GiftUI : public Component, public IRewardVideoButtonHandler {
public:
    Event<> onGone;  // refused, or watched and its reward taken

    void Block();
    void Show();
    void HideNow();
    void SetNum(int number);
    bool IsOpen() const;

    void GetBtnPush();
    void QuitBtnPush();

    void RewardVideoNotAvailable() override;
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType kind) override;

private:
    void OnCreate() override;
    void SetButtons(bool on);

    Ref<Button> watchVideoButton, quitButton;  // the second comes a moment later
    Ref<Text> countText;
    Ref<Node> dialogue;  // pops up within the dimmed screen
    Ref<CanvasGroup> canvasGroup;

    FIELDS(watchVideoButton, quitButton, countText, dialogue)
    CALLS(GetBtnPush, QuitBtnPush)
};
