#pragma once
#include "engine/scene/scenes.h"
#include "game/core/seams/home_controller.h"

class FloatingTip;
class GardenGuides;
class HomeButtons;
class HomeEvents;
class HomeGuides;
class HomePopups;
class HomeTabs;
class HomeTitleArea;
class NewDay;
class NewPictureClock;
class RoleGuides;
class StoryTabHint;

// The home screen, to which the player returns between levels. It brings the lists up to date, opens the page
// that was left, and stands for the whole screen towards the features below it.
class HomeScreen : public HomeController {
public:
    void CreatGame1View();  // builds the find-items list, with a first guide that takes its time

    void ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd,
                            bool isGarden) override;
    void ShowDecorateUnlockPop(int StarCount, const std::string& gameModeNameKey, int levelIndex) override;
    void ClosePop() override;

    void SetIconImage() override;
    void DoCollectAnim() override;
    void SetStarNumText() override;
    void ChangeRoleUIBtnRedDot() override;
    void SetGame4RedDotFun(bool showRedDot) override;
    void CheckDecorateRedDot() override;

    void ShowCurrentView() override;
    void OnClickGame1Button() override;
    void OnClickDecorateButton() override;
    void BackToOriginPos() override;
    void ShowTravelGuide() override;
    void ShowTravelNotReady() override;
    void ShowTravelingPanel() override;

    void CheckIfCanUnlockItem() override;
    void CheckRoleUnlock() override;
    void UnLockRole(int roleID) override;
    void CharacterTutor() override;
    void setTutorRect() override;
    void HideGardenTutor() override;
    void HideWaterCanTip() override;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void ReadProgress();
    Routine SetUpNewPlayer();
    void OnListBuilt(int gameIndex);
    Routine Welcome();

    static inline Ref<Node> GMWindow;  // for developers; one a run

    Ref<HomeTabs> tabs;
    Ref<HomeTitleArea> titleArea;
    Ref<HomeButtons> buttons;
    Ref<HomeEvents> events;
    Ref<NewDay> day;
    Ref<HomePopups> popups;
    Ref<StoryTabHint> storyHint;
    Ref<FloatingTip> tips;
    Ref<NewPictureClock> clock;
    Ref<HomeGuides> guides;
    Ref<GardenGuides> gardenGuides;
    Ref<RoleGuides> roleGuides;
    Template gmWindowTemplate;
    bool isUnhurried = false;  // the list was asked for by CreatGame1View

    FIELDS(coinLbl, couponLbl, coinLblBG, coinImg, uiCanvasTF, findBtn, roleBtn, decorateBtn, game4Button,
           room, decorateList, DecorateLevelUpPanel, armoireWarn, slotWarn, Lottery_, gardenTutorRect,
           circleSp, tabs, titleArea, buttons, events, day, popups, storyHint, tips, clock, guides,
           gardenGuides, roleGuides, gmWindowTemplate)
};
