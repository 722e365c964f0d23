#pragma once
#include "engine/scene/component.h"

class ChapterPages;
class DecoratePage;
class GalleryList;
class HomeButtons;
class SpecialTitleButton;
class StoryTabHint;
class TabBar;
class Text;
class Toggle;

// Which page of the home screen shows. One does at a time; until it has slid into place, and while a guide
// leads the player's finger, taps on other tabs count for nothing.
class HomeTabs : public Component {
public:
    void ShowCurrentView();             // the page on which the player left the home screen
    Ref<GalleryList> OpenList() const;  // none while another kind of page shows
    Event<int> onListBuilt;             // the first time its page opens

    // ---- the tabs
    void OnClickGame1Button();
    void ClickOnToggleGroupBtn();  // jigsaw or spot the difference, as its switch says
    void OnClickGame4Button();
    void OnClickGame9Button();
    void showDecoratePage();

    // ---- switches on the pages, notices and festivals; they don't wait for a list to be in place
    void OnClickGame1Button_Special();  // the levels with questions
    void OnClickGame1Button_Notice();
    void OnClickGame2Button();
    void OnClickGame3Button();
    void ShowNewYearPage();

    static Colour LabelColour(bool chosen);  // of a switch's halves

private:
    void OnCreate() override;
    bool CanSwitch() const;
    bool HasPage(int page) const;
    void Show(int page, bool special = false);
    void OpenListPage(int page);
    void OnKindToggled(int page, const Toggle& toggle);
    void ShowKind();
    void delayEnableTab() { canClickTab = true; }

    bool canClickTab = true;
    Ref<TabBar> bar;
    Ref<HomeButtons> buttons;
    Ref<GalleryList> game1List, game2List, game3List, game9List;
    Ref<ChapterPages> chapters;
    Ref<StoryTabHint> storyHint;
    Ref<DecoratePage> decoratePage;
    Ref<SpecialTitleButton> game1ToggleGroup;  // where the levels with questions have added it
    Ref<Node> difJagSawToggleGroup;
    Ref<Toggle> differenceToggle, jigsawToggle;
    Ref<Text> toggleDifText, toggleJagSawText;

    FIELDS(bar, buttons, game1List, game2List, game3List, game9List, chapters, storyHint, decoratePage,
           game1ToggleGroup, difJagSawToggleGroup, differenceToggle, jigsawToggle, toggleDifText,
           toggleJagSawText)
    CALLS(OnClickGame1Button, OnClickGame1Button_Special, OnClickGame2Button, OnClickGame3Button,
          ClickOnToggleGroupBtn, OnClickGame4Button, OnClickGame9Button, showDecoratePage)
};
