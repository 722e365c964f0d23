#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/routine.h"
#include "game/core/tools/screen_singleton.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class Image;
class RewardVideoButton;
class StarTotal;
class Text;

// The strip over a level: the way out, stars so far, the clock, hints and other props. The level tells it
// what happened; it tells the level what was tapped.
class CommonTopBar : public ScreenSingleton<CommonTopBar>, public IRewardVideoButtonHandler {
public:
    // ---- set by the level right after its start
    std::function<void(int stars)> clickNextSuccessCallBack;  // show the result
    std::function<void()> clickPropertySuccessCallBack;       // use one hint

    std::function<void()> onGettingPropsDynamicsCallBack;  // call it when hints came another way
    bool finishUIFromNextButton = false;  // the player ended the level before everything was found
    Ref<StarTotal> allCountStar;          // the level hands it on to the result

    void SetStars(int starNum, bool successTipEnableState);
    // Of everything to be found; `firstStar` and `secondStar` are the shares that earn those.
    void SetProgress(float share, float firstStar = 0.5f, float secondStar = 0.8f);
    void RecordUserTouch(bool finded);  // a tap on the picture
    void ShowTimerLbl();                // for levels with a clock or in the dark
    void showCountDown(float seconds);
    void DisplayScanBtnBun(int num);
    void PropRewardLocationMD();  // a video is on offer: analytics hears of it once

    void OnClickNext();
    void OnSeekPropertyButtonClick();
    void OnClickSetting();

    void RewardVideoNotAvailable() override;
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType kind) override;

private:
    void OnStart() override;
    void OnDestroy() override;

    void Arrange();
    void ListenToCounts();
    void DisplaySeekPropertyNum(int num);
    void DisplayClocknum(int num);
    void DisplayLightNum(int num);
    void VideoEnded();
    void ShowTip(const std::string& words);
    void GettingPropsDynamics();
    Routine CheckProps();
    void ResetProps();
    void ShowProps();

    Sprite phoneBarSprite, padBarSprite;
    Ref<Node> backButton;
    std::vector<Ref<Node>> rightButtons;  // from the right
    Ref<Node> starsRT;
    std::vector<Ref<Node>> stars;  // lit ones
    Ref<Image> progressFill;
    Ref<Node> nextLvBtn;                      // ends the level with the stars so far
    Sprite nextClosedSprite, nextOpenSprite;  // before and after the first star
    Ref<Node> tipGo;
    Ref<Text> tipContentText;
    Ref<Node> findTip;  // points at the hint button when the player seems stuck

    Ref<Button> seekPropertyButton;
    Ref<Text> seekPropertyNumText;
    Ref<Node> seekPropertyVideoTagImage;
    Ref<RewardVideoButton> seekPropertyRewardVideoButton, ScanRewardVideoButton, timeBtn, lightBtn;
    Ref<Node> countDownTimerRT;
    Ref<Text> CountDownLbl;

    int finishedStars = 0;
    bool successTipShowed = false;
    bool failTipShowed = false;     // "find more first" is on the screen
    bool isPropLocationMD = false;  // an offer was reported and is still open
    double lastHintTime = 0;
    int hitErrorCount = 0;

    FIELDS(allCountStar, phoneBarSprite, padBarSprite, nextClosedSprite, nextOpenSprite, backButton,
           rightButtons, starsRT, stars, progressFill, nextLvBtn, tipGo, tipContentText, findTip,
           seekPropertyButton, seekPropertyNumText, seekPropertyVideoTagImage, seekPropertyRewardVideoButton,
           ScanRewardVideoButton, timeBtn, lightBtn, countDownTimerRT, CountDownLbl)
    CALLS(OnClickNext, OnSeekPropertyButtonClick, OnClickSetting)
};
