/*
 * Tests the tabs on a small home screen that is written as text, instead of the full one. SetUp
 * registers the components, writes plain row templates and fills the find list; a test then adds
 * levels or sets the page, and Open builds the scene and begins a visit. The tests call the click
 * handlers directly and read the page from ScenePath, letting time pass because a list that rises
 * into place holds back the next click.
 */
#include "game/home/home_tabs.h"

#include "engine/draw/register.h"
#include "engine/files/built_in.h"
#include "engine/motion/register.h"
#include "engine/ui/register.h"
#include "game/core/home_controller.h"
#include "game/home/gallery_list.h"
#include "game/home/register.h"
#include "game/level/home_ui_state.h"
#include "level_fixture.h"

namespace {

// Find items, jigsaw and clue levels, and rooms that want 15 stars.
class HomeTabsTest : public LevelTest {
protected:
    void SetUp() override {
        // Components must be registered before Open builds a scene that names them.
        RegisterDraw();
        RegisterUi();
        RegisterMotion();
        RegisterHome();
        LevelTest::SetUp();
        BuiltIn::SetFolder(folder);
        // The lists make their rows from templates with these names, so each gets a plain one in
        // the test's folder.
        for (const char* row :
             {"ListItemLineDouble1", "ListItemLineDouble2", "ListItemLineDouble9", "CommingSoon"})
            Files::Write(Format("{}/templates/{}.scene", folder, row), "Row size=0,300\n  + ListItemLine\n");
        HomeController::isInTutorial = false;
        Preferences::SetInt("galleryTutorialEnableKey", 0);
        HomeUI::SetUIState(HomeUIState::NewUIOldUser);
        LevelLists::game1FreeList = Levels("g1", 40);
        ScenePath::Instance->oldFreeCount = 40;
    }
    void TearDown() override {
        for (LevelList* list :
             {&LevelLists::game1FreeList, &LevelLists::game2FreeList, &LevelLists::game9List})
            list->clear();
        LevelTest::TearDown();
    }
    static LevelList Levels(const char* mode, int count) {
        LevelList levels;
        for (int i = 1; i <= count; i++) {
            levels.push_back(std::make_shared<JigSawItemData>());
            levels.back()->name = Format("{}-{}", mode, i);
            levels.back()->sequence = i;
        }
        return levels;
    }
    // ShowCurrentView begins the visit at the end, so whatever the visit should find, such as
    // levels or the page that was left, has to be set before this is called.
    HomeTabs& Open() {
        std::string scene =
            "Home anchor=stretch\n"
            "  + HomeTabs game1Button=Tab1 game3Button=Tab3 game4Button=Tab4 decorateBtn=Tab7 "
            "game9Button=Tab9\n"
            "      game1List=List1 game2List=List2 game3List=List3 game9List=List9 decoratePage=Rooms\n"
            "      difJagSawToggleGroup=Kinds differenceToggle=Differences jigsawToggle=Jigsaws\n"
            "      bottomRect=Bar middleAreaRT=Lists decorateBtnUnlockTip=Words\n"
            "  Rooms active=no\n"
            "  Kinds\n"
            "    Differences\n"
            "      + Toggle group=Kinds\n"
            "    Jigsaws\n"
            "      + Toggle group=Kinds on=yes\n"
            "  Lists anchor=stretch\n";
        // {0} is used twice so that the node's name and its gameIndex agree.
        for (const int mode : {1, 2, 3, 9})
            scene += Format(
                "    List{0} anchor=stretch active=no\n      + ListView\n"
                "      + GalleryList gameIndex={0} list=.\n",
                mode);
        scene += "  Bar anchor=\"stretch bottom\" size=0,268\n";
        for (const int page : {1, 3, 4, 7, 9})
            scene += Format(
                "    Tab{}\n      + GameTabAnimController block=Block label=Words motion=.\n      + "
                "ClipPlayer\n"
                "      Block\n",
                page);
        scene += "  Tip active=no\n    Words\n      + Text\n";
        Build(scene);
        HomeTabs& tabs = *Stage::Find("Home")->Get<HomeTabs>();
        tabs.ShowCurrentView();
        return tabs;
    }
    static int Page() { return ScenePath::Instance->curGameIndex; }
    static bool Shows(const char* name) { return Stage::Find(name) != nullptr; }
};

}  // namespace

TEST_F(HomeTabsTest, OnePageShowsAndTapsWaitUntilItIsInPlace) {
    LevelLists::game2FreeList = Levels("g2", 3);
    LevelLists::game9List = Levels("g9", 3);
    HomeTabs& tabs = Open();
    EXPECT_EQ(Page(), 1);
    tabs.OnClickGame9Button();  // the first list still rises into place
    EXPECT_EQ(Page(), 1);
    Pass(0.4);
    tabs.OnClickGame9Button();
    // Called in the same moment as the clue tab, this is ignored because list 9 still rises. The
    // same call after 0.4 seconds works.
    tabs.ClickOnToggleGroupBtn();
    EXPECT_EQ(Page(), 9);
    EXPECT_TRUE(Shows("List9") && !Shows("List1") && !Shows("List2"));
    Pass(0.4);
    tabs.ClickOnToggleGroupBtn();
    EXPECT_EQ(Page(), 2);
    EXPECT_FALSE(Shows("Kinds"));  // there are jigsaws only
    Pass(0.4);

    HomeController::isInTutorial = true;
    tabs.OnClickGame1Button();
    EXPECT_EQ(Page(), 2);
    // This call has to clear the flag set above, or the last click would leave the page at 2.
    tabs.ShowCurrentView();  // the next visit ends every guide
    Pass(0.4);
    tabs.OnClickGame1Button();
    EXPECT_EQ(Page(), 1);
}

TEST_F(HomeTabsTest, WhatHasNothingToShowHasNoTab) {
    ScenePath::Instance->curGameIndex = 9;  // left on the clue levels, which are gone
    HomeTabs& tabs = Open();
    EXPECT_EQ(Page(), 1);
    EXPECT_TRUE(Shows("Tab1") && Shows("Tab7"));
    EXPECT_FALSE(Shows("Tab3") || Shows("Tab4") || Shows("Tab9"));
    Pass(0.4);

    tabs.showDecoratePage();  // 15 stars are missing
    EXPECT_EQ(Page(), 1);
    EXPECT_TRUE(Shows("Tip"));
    Pass(1.1);
    EXPECT_FALSE(Shows("Tip"));
    // Exactly 15 is enough, and the count is looked at on the click, since no new visit begins in
    // between.
    ScenePath::Instance->allStarCount = 15;
    tabs.showDecoratePage();
    EXPECT_EQ(Page(), 7);
    EXPECT_TRUE(Shows("Rooms"));
    tabs.OnClickGame1Button();
    EXPECT_EQ(Page(), 1);
}

TEST_F(HomeTabsTest, AListWithoutLevelsKeepsNobodyWaiting) {
    LevelLists::game1FreeList.clear();
    LevelLists::game9List = Levels("g9", 3);
    HomeTabs& tabs = Open();
    // A tenth of a second is enough here: an empty list must not hold back clicks until its levels
    // come.
    Pass(0.1);
    tabs.OnClickGame9Button();
    EXPECT_EQ(Page(), 9);
    Pass(0.4);
    tabs.OnClickGame1Button();
    EXPECT_EQ(Page(), 1);
    // Page 1 is already open and no click follows, so the list has to notice the levels and build
    // itself.
    LevelLists::game1FreeList = Levels("g1", 4);  // they arrive late
    Pass(0.5);
    EXPECT_TRUE(Stage::Find("List1")->Get<GalleryList>()->IsBuilt());
}
