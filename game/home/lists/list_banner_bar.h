#pragma once
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"
#include "game/platform/adverts/reward_type.h"

class Image;
class RawImage;
class RewardVideoButton;
class Text;

// The row on top of the find-items list: the next new picture, covered until its wait is over or a video has
// ended it. With the special switch it offers a reward level instead.
class ListBannerBar : public Component, public IRewardVideoButtonHandler {
public:
    void SetBanner(const LevelPtr& data, int remainingTime);
    void SetSpecialBanner(const LevelPtr& data, int remainingTime);
    void RefreshCountDown(int second);
    void OnClickGetButton_old();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override {}

private:
    enum class State { Waiting, Ready, Special };

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    Routine ReportOffer();
    void Offer(const LevelPtr& data);
    void SetState(State to);
    void OpenRewardLevel();
    void EndWait();

    Ref<RawImage> thumbnail;
    Ref<Node> noGet_Image, loadingPic;  // the cover; a spinner
    Ref<RewardVideoButton> freeGetButton;
    Ref<Node> takePicture_Button;
    Ref<Text> countDown_text, levelText;
    Ref<Node> FreeUpdateText;

    LevelPtr itemData;
    State state = State::Waiting;
    bool isNeedMD = false;          // analytics has heard of the video on offer
    bool isClickRewardBtn = false;  // and one was watched

    FIELDS(thumbnail, noGet_Image, loadingPic, freeGetButton, takePicture_Button, countDown_text, levelText,
           FreeUpdateText)
    CALLS(OnClickGetButton_old)
};
