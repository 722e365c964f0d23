#pragma once
#include "engine/scene/component.h"

class GalleryList;
class GameTabAnimController;
class Toggle;
class Text;

// The pages of the home screen and the bar that leads to them. One page shows at a time; until it has slid
// into place, and while a guide leads the player's finger, taps on other tabs count for nothing. A page that
// has nothing to show has no tab, and a single page needs no bar.
class HomeTabs : public Component {
public:
    void ShowCurrentView();             // the page on which the player left the home screen
    Ref<GalleryList> OpenList() const;  // none while another kind of page shows
    Event<int> onListBuilt;             // the first time its page opens

    void OnClickGame1Button();
    void ClickOnToggleGroupBtn();  // jigsaw or spot the difference, as its switch says
    void OnClickGame4Button();
    void OnClickGame9Button();
    void showDecoratePage();

    // ---- what the pages are made of
    Ref<GameTabAnimController> game1Button, game3Button, game4Button, decorateBtn, game9Button;

private:
    void OnCreate() override;
    bool CanSwitch() const;
    bool HasPage(int page) const;
    void Open(int page);
    void ShowTabs();
    void PlayTabAnim();
    void ShowKind();
    void delayEnableTab() { canClickTab = true; }

    bool canClickTab = true;
    Ref<GalleryList> game1List, game2List, game3List, game9List;
    Ref<Node> storyChapterObj, decoratePage;  // where a feature has added them
    Ref<Node> difJagSawToggleGroup;
    Ref<Toggle> differenceToggle, jigsawToggle;
    Ref<Node> bottomRect;    // the bar
    Ref<Node> middleAreaRT;  // the lists' place, above the bar
    Ref<Text> decorateBtnUnlockTip;

    FIELDS(game1Button, game3Button, game4Button, decorateBtn, game9Button, game1List, game2List, game3List,
           game9List, storyChapterObj, decoratePage, difJagSawToggleGroup, differenceToggle, jigsawToggle,
           bottomRect, middleAreaRT, decorateBtnUnlockTip)
    CALLS(OnClickGame1Button, ClickOnToggleGroupBtn, OnClickGame4Button, OnClickGame9Button, showDecoratePage)
};
