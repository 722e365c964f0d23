#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "game/core/screen_singleton.h"

class Text;

// The home screen, as everything below it needs it: places to fly coins to, short tips, red dots, doors to
// its pages. None while a level is played.
class HomeController : public ScreenSingleton<HomeController> {
public:
    static inline bool isInTutorial = false;  // a guide leads the player's finger: nothing else may pop up

    // ---- places
    Ref<Text> coinLbl, couponLbl;
    Ref<Node> coinLblBG;  // where flying coins land
    Ref<Node> coinImg;
    Ref<Node> uiCanvasTF;
    Ref<Node> findBtn, roleBtn, decorateBtn;
    Ref<Node> room;  // the map that holds the rooms
    Ref<Node> decorateList, DecorateLevelUpPanel;
    Ref<Node> starUnlockTip, coinUnlockTip, commonUnlockTip, armoireUnlockTip;
    Ref<Node> armoireWarn;
    Ref<Node> Lottery_;
    Ref<Node> gardenTutorRect;     // what the next guide points at
    Sprite circleSp;               // the round hole of a guide's spotlight
    int decorateNoneUseCount = 0;  // pieces with a style that the player hasn't looked at
    bool isDecorateTutor = false;

    // ---- tips: a text, or the key of one
    virtual void ShowUnlockTipPopUp(const std::string& message, bool isNeedGet = false,
                                    bool isNeedAdd = false, bool isGarden = false) = 0;
    virtual void ShowDecorateUnlockPop(int /*starCount*/, const std::string& /*gameModeNameKey*/ = "",
                                       int /*levelIndex*/ = 0) {}
    virtual void CloseStarUnLockTip() {}
    virtual void ClosePop() {}

    // ---- badges and pictures
    virtual void SetIconImage() {}   // the player's own picture
    virtual void DoCollectAnim() {}  // the coin counter jumps
    virtual void ChangeRoleUIBtnRedDot() {}
    virtual void SetGame4RedDotFun(bool /*show*/) {}
    virtual void CheckDecorateRedDot() {}

    // ---- pages
    virtual void ShowCurrentView() {}
    virtual void OnClickGame1Button() {}
    virtual void OnClickDecorateButton() {}
    virtual void OnClickDecorateList() {}
    virtual void NoticeOpenArmoire() {}
    virtual void ShowTravelGuide() {}
    virtual void ShowTravelNotReady() {}
    virtual void ShowTravelingPanel() {}

    // ---- what the stars have opened, and the guides that follow
    virtual void CheckIfCanUnlockItem() {}
    virtual void CheckRoleUnlock() {}
    virtual void UnLockRole(int /*roleID*/) {}
    virtual void setTutorRect(Ref<Node> /*rect*/) {}
    virtual void HideGardenTutor() {}
    virtual void HideWaterCanTip() {}

    // The wait for the next new picture, kept while a level is played.
    static inline int curcountDown_Game1 = 0;  // seconds
    static void SaveCountDownTimeWithView();
};
