#pragma once
#include "game/core/home_controller.h"

class FloatingTip;
class HomeGuides;
class HomeTabs;
class HomeTitleArea;
class RawImage;

// The home screen, to which the player returns between levels. It brings the lists up to date, opens the page
// that was left, and stands for the whole screen towards the features below it.
class HomeScreen : public HomeController {
public:
    void OnClickSettingButton();

    void ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd,
                            bool isGarden) override;
    void ClosePop() override;
    void SetIconImage() override;
    void DoCollectAnim() override;
    void ShowCurrentView() override;
    void OnClickGame1Button() override;
    void OnClickDecorateButton() override;
    void CheckIfCanUnlockItem() override;

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void ReadCatalogue();
    void OnListBuilt(int gameIndex);
    void BeginDay();

    Ref<HomeTabs> tabs;
    Ref<HomeGuides> guides;
    Ref<HomeTitleArea> titleArea;
    Ref<FloatingTip> unlockPop;
    Ref<RawImage> iconImage;  // the player's own picture, or
    Sprite defaultIcon;       // ... the cat
    float endScaleTime = 1;   // of the tips

    FIELDS(coinLbl, coinLblBG, uiCanvasTF, tabs, guides, titleArea, unlockPop, iconImage, defaultIcon)
    CALLS(OnClickSettingButton)
};
