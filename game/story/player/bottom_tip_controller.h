#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class ResultScreen;
class RewardVideoButton;
class Text;

// The bubble over a story's item bar: the hint for the chip that was pressed, or the button that opens it for
// a prop or a video. It also rewards the videos that a timed level's result offers.
class BottomTipController : public Component, public IRewardVideoButtonHandler {
public:
    // Which button asked for the video.
    enum Request { Hint, FinishReward, Restart, Revive, FailProp };

    std::vector<std::string> hint;  // one for each chip

    void Init();
    void Serve(const ResultScreen& result);
    void CloseAllHints();

    bool canShowTips() const;
    void showTips();
    void ShowBubble();

    void OnSeekPropertyButtonClick(int type);
    void RewardVideoNotAvailable() override;
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType rewardType) override;

private:
    void OnFrame() override;
    void OnDisable() override;

    void DisplaySeekPropertyNum(int num);
    void hintSuccessCallBack();
    void RewardLocationMD();
    void TakeOffer() { OnUnClickRewardBtnAction = nullptr; }
    Ref<Node> PressedChip() const;
    bool IsLocked() const;  // the pressed chip's hint

    Ref<Button> seekPropertyButton;  // its parent is its holder
    Ref<Text> seekPropertyNumText;
    Ref<Node> seekPropertyNumBgImage, seekPropertyVideoTagImage;
    Ref<RewardVideoButton> seekPropertyRewardVideoButton, finishRewardVideoButton;
    Ref<Text> hintText;
    Ref<Node> btnHolder;  // the chips' parent
    Ref<Node> tail;       // points at the chip

    std::vector<std::string> records;  // "1" for each hint that is open
    int requestType = Hint;
    bool isFristShow = true;                         // the video hasn't been offered since the bubble opened
    std::function<void()> OnUnClickRewardBtnAction;  // reports an offer that wasn't taken

    FIELDS(seekPropertyButton, seekPropertyNumText, seekPropertyNumBgImage, seekPropertyVideoTagImage,
           seekPropertyRewardVideoButton, hintText, btnHolder, tail)
    CALLS(OnSeekPropertyButtonClick)
};
