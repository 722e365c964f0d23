#pragma once
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"
#include "game/platform/adverts/reward_type.h"

class RawImage;
class RewardVideoButton;
class TemplateStarDisplayer;
class Text;

// A level in a row of its own, between the others: one video opens it for good.
class ListRewardItem : public Component, public IRewardVideoButtonHandler {
public:
    void SetItem(const LevelPtr& data);
    void OnClickAreaButtonClick();

    void RewardVideoNotAvailable() override { SetTappable(true); }
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override { SetTappable(true); }

protected:
    virtual const char* Position() const { return "home"; }  // as analytics calls this list
    virtual void ReportOffer();

private:
    void OnDisable() override;
    void ShowState();
    void SetTappable(bool on);

    Ref<RawImage> templateThumbnail;
    Ref<Node> loadingPic;
    Ref<Node> watchRewardTipGo, watchRewardTipShow;  // while it is locked
    Ref<RewardVideoButton> rewardVideoButton;        // covers the row, and its button takes every tap
    Ref<TemplateStarDisplayer> templateStarDisplayer;
    Ref<Node> BestRecord;
    Ref<Text> BestRecordText, SpecialLevelText, nameText;

    LevelPtr itemData;
    LevelPtr asked;  // the row may show another level by the time the video ends
    bool unlockState = false;
    bool isLocation = false;  // analytics has heard of the offer, and no tap followed yet

    FIELDS(templateThumbnail, loadingPic, watchRewardTipGo, watchRewardTipShow, rewardVideoButton,
           templateStarDisplayer, BestRecord, BestRecordText, SpecialLevelText, nameText)
    CALLS(OnClickAreaButtonClick)
};

// The same row in the list of question levels, which reports its offers itself.
class ListRewardItem_Special : public ListRewardItem {
    const char* Position() const override { return "list"; }
    void ReportOffer() override {}
};
