#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "game/core/tools/screen_singleton.h"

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
    Ref<Node> findBtn, roleBtn, decorateBtn, game4Button;
    Ref<Node> room;  // on the map; its children are the rooms
    Ref<Node> decorateList, DecorateLevelUpPanel;
    Ref<Node> armoireWarn, slotWarn;
    Ref<Node> Lottery_;
    Ref<Node> gardenTutorRect;     // what the garden's guide points at
    Sprite circleSp;               // the round hole of a guide's spotlight
    int decorateNoneUseCount = 0;  // pieces with a style that the player hasn't looked at
    bool isDecorateTutor = false;
    bool showFestivalKnot = false;  // the festival is on, and the player has the stars for it

    // ---- tips: a text, or the key of one
    virtual void ShowUnlockTipPopUp(const std::string& message, bool isNeedGet = false,
                                    bool isNeedAdd = false, bool isGarden = false) = 0;
    static constexpr int roomIsClosed = -100;  // instead of stars
    virtual void ShowDecorateUnlockPop(int /*StarCount*/, const std::string& /*gameModeNameKey*/ = "",
                                       int /*levelIndex*/ = 0) {}
    virtual void ClosePop() {}

    // ---- badges and pictures
    virtual void SetIconImage() {}   // the player's own picture
    virtual void DoCollectAnim() {}  // the coin counter jumps
    virtual void SetStarNumText() {}
    virtual void ChangeRoleUIBtnRedDot() {}
    virtual void SetGame4RedDotFun(bool /*showRedDot*/) {}
    virtual void CheckDecorateRedDot() {}

    // ---- pages and panels
    virtual void ShowCurrentView() {}
    virtual void OnClickGame1Button() {}
    virtual void OnClickDecorateButton() {}
    virtual void BackToOriginPos() {}  // of the map
    virtual void ShowTravelGuide() {}
    virtual void ShowTravelNotReady() {}
    virtual void ShowTravelingPanel() {}

    // ---- what the stars have opened, and the guides that follow
    virtual void CheckIfCanUnlockItem() {}
    virtual void CheckRoleUnlock() {}
    virtual void UnLockRole(int /*roleID*/) {}
    virtual void CharacterTutor() {}
    virtual void setTutorRect() {}
    virtual void HideGardenTutor() {}
    virtual void HideWaterCanTip() {}

    // The wait for the next new picture, kept while a level is played.
    static inline int curcountDown_Game1 = 0;  // seconds
    static void SaveCountDownTimeWithView();
    static void ResetCountDown1();  // a video has opened a level: the collections count their stars anew
};
