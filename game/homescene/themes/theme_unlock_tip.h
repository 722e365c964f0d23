#pragma once
#include "game/homescene/themes/appearance_info.h"
#include "game/homescene/unlock/slide_in_tip.h"
#include "game/platform/adverts/reward_type.h"

class Image;
class Text;

// Sells a theme for coins or coupons, or lends it for a video.
class UICommonUnLockTip : public SlideInTip {
public:
    void Init(const ThemePtr& info);

    void OnClickBtnUnLockCallback();
    void OnClickBtnVideoCallback();
    void OnClickBtnGoSelectCallback();  // too few coins: off to the garden
    void OnClickBtnLockCallback();      // too few coupons
    void OnClickBtnCloseCallback();

private:
    void SetCurrentBtnState();
    void OfferTrial();
    bool Pay() const;
    void OnWatchVideoCompletedCallback(const ThemePtr& theme, RewardType rewardType);
    void SetHideState() override;

    Ref<Image> shouImg;
    Ref<Node> loadingImg, videoImg;
    Ref<Text> nameText, costText, experienceText;
    Ref<Node> coinRoot, couponRoot;
    Ref<Node> unlockBtnRoot, lockBtnRoot, goSelectBtnRoot, videoBtnRoot;
    ThemePtr aInfo;  // none while it is closed

    FIELDS_WITH(SlideInTip, shouImg, loadingImg, videoImg, nameText, costText, experienceText, coinRoot,
                couponRoot, unlockBtnRoot, lockBtnRoot, goSelectBtnRoot, videoBtnRoot)
    CALLS(OnClickBtnUnLockCallback, OnClickBtnVideoCallback, OnClickBtnGoSelectCallback,
          OnClickBtnLockCallback, OnClickBtnCloseCallback)
};
