/*
 * Opens the whole home screen and checks which tabs it offers, which page a tap leads to and what
 * comes up by itself: guides, bubbles, dots, tips and questions to the player. Most of it turns on
 * state shared through Board(), the static level lists and the preferences, so a test sets these
 * first and then calls OpenHome, which begins a visit. Calling OpenHome again stands for coming
 * back, and Pass moves the time on which lists, tips and guides depend.
 */
#include "engine/motion/clip_player.h"
#include "engine/ui/list_view.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/home/chapters/chapter_pages.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/screen/floating_tip.h"
#include "game/home/screen/home_prompts.h"
#include "game/home/screen/home_screen.h"
#include "game/home/screen/home_tabs.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/home_fixture.h"

namespace {

class HomeTabsTest : public HomeTest {
protected:
    void AddAllLists() {
        LevelLists::game2FreeList = Levels("g2-", 3);
        LevelLists::game3FreeList = Levels("g3-", 3);
        LevelLists::game9List = Levels("g9-", 3);
    }
    void OpenWithStory() {
        LoadTestChapters();
        OpenHome();
    }
    static int Page() { return Board().curGameIndex; }
    // Names come in the order in which the bar holds its children, each with a space after it.
    // Hidden tabs are left out, so one string checks both choice and order.
    static std::string Tabs() {
        std::string tabs;
        for (const auto& tab : Stage::Find("Tabs", true)->Children())
            if (tab->IsActive()) tabs += tab->name + " ";
        return tabs;
    }
};

}  // namespace

TEST_F(HomeTabsTest, OnePageShowsAndTapsWaitUntilItIsInPlace) {
    AddAllLists();
    OpenHome();
    Tap("ClueTab/Face");
    Tap("PictureTab/Face");  // the clue list still rises into place
    EXPECT_EQ(Page(), 9);
    EXPECT_TRUE(Shows("ClueList") && !Shows("FindList") && !Shows("JigsawList"));
    Pass(0.4);
    EXPECT_TRUE(Stage::Find("ClueTab/Face")->Get<ClipPlayer>()->IsPlaying("4"));
    EXPECT_TRUE(Stage::Find("FindTab/Face")->Get<ClipPlayer>()->IsPlaying("1"));
    Tap("PictureTab/Face");
    EXPECT_EQ(Page(), 2);
    Tap("Differences");  // the switch waits for nothing
    EXPECT_EQ(Page(), 3);
    EXPECT_TRUE(Shows("DifferenceList") && !Shows("JigsawList"));
    Pass(0.4);

    // While a guide runs, neither tab nor switch turns the page, so 3 stays. The flag isn't reset
    // here: OpenHome has to do it, or the later tap on FindTab would be lost.
    HomeController::isInTutorial = true;
    Tap("FindTab/Face");
    Tap("Jigsaws");
    EXPECT_EQ(Page(), 3);
    OpenHome();  // the next visit ends every guide, and finds the page as it was left
    EXPECT_TRUE(Shows("DifferenceList") && Shows("Differences/Chosen") && !Shows("Jigsaws/Chosen"));
    Tap("FindTab/Face");
    EXPECT_TRUE(Shows("FindList") && !Shows("Kinds"));
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeTabsTest, TheBarHoldsWhatHasSomethingToShowInThePlayersOrder) {
    Board().isFirstSetDefaultGameIndex = false;
    Board().curGameIndex = 9;  // left on the clue levels, which are gone
    OpenHome();
    EXPECT_EQ(Page(), 1);
    EXPECT_EQ(Tabs(), "FindTab RoomTab ");

    AddAllLists();
    // The same levels are there in each case, so the state alone decides: OldUI leaves the clue
    // tab out, and a new user gets it first.
    const std::pair<HomeUIState, const char*> cases[] = {
        {HomeUIState::OldUI, "FindTab PictureTab StoryTab RoomTab "},
        {HomeUIState::NewUIOldUser, "FindTab PictureTab ClueTab StoryTab RoomTab "},
        {HomeUIState::NewUINewUser, "ClueTab PictureTab FindTab StoryTab RoomTab "},
    };
    for (const auto& [state, tabs] : cases) {
        HomeUI::SetUIState(state);
        OpenWithStory();
        EXPECT_EQ(Tabs(), tabs);
    }
    Preferences::SetInt("storymode_switch", 0);
    OpenWithStory();
    EXPECT_FALSE(Shows("StoryTab"));
}

TEST_F(HomeTabsTest, APageThatWaitsForItsLevelsKeepsNobodyElseWaiting) {
    // Find items have no levels and the story has no data, so both pages are left waiting. A page
    // that was left must not come up later: when both arrive, the find list is built and the
    // chapters stay hidden.
    LevelLists::game1FreeList.clear();
    OpenWithStory();
    Game4Story::dataLoadState = false;
    Tap("StoryTab/Face");
    EXPECT_EQ(Page(), 4);
    Tap("FindTab/Face");
    EXPECT_EQ(Page(), 1);
    SetFindLevels(4);  // they arrive late
    Game4Story::dataLoadState = true;
    Pass(0.5);
    EXPECT_TRUE(Stage::Find("FindList")->Get<GalleryList>()->IsBuilt());
    EXPECT_FALSE(Shows("StoryChapters"));

    Game4Story::dataLoadState = false;
    Tap("StoryTab/Face");
    Pass(0.2);
    EXPECT_FALSE(Shows("ListItemChapter"));
    Game4Story::dataLoadState = true;
    Pass(0.1);
    EXPECT_TRUE(Shows("ListItemChapter"));
}

TEST_F(HomeTabsTest, WhoCameForTheClueLevelsIsLedToTheFirstOfThem) {
    AddAllLists();
    HomeUI::SetUIState(HomeUIState::NewUINewUser);
    Preferences::SetInt("galleryTutorialEnableKey", 1);
    OpenHome();
    Pass(0.7);
    EXPECT_TRUE(Shows("Begin") && HomeController::isInTutorial);
    // The guide leaves the second cell without a pixel that a tap could reach, while the first can
    // be tapped.
    EXPECT_FALSE(ScreenReader::PlaceOf(*Stage::Find("Cell2")).pixel);
    Tap("Cell1");
    EXPECT_EQ(Board().templateName, "g9-1");
    EXPECT_EQ(Preferences::GetInt("galleryTutorialEnableKey", 1), 0);
}

TEST_F(HomeTabsTest, TheStoryCallsUntilItsTabIsOpened) {
    Board().storyGuideSwitch = 1;
    Preferences::SetString("NewUser_ReqTime", Dates::ToText(Clock::Now()));
    OpenWithStory();
    EXPECT_EQ(TextOf("StoryNews"), "故事模式开启喽！");
    EXPECT_EQ(TutorMgr::Get().currentTutorIndex, TutorMgr::storyTabShown);
    // The bubble has gone by now, but the dot waits for the visit.
    Pass(1.7);
    EXPECT_TRUE(Shows("StoryDot") && !Shows("StoryNews"));
    Tap("StoryTab/Face");  // through the guide's window
    TutorMgr::Get().Hide();
    EXPECT_TRUE(Shows("StoryChapters") && !Shows("StoryDot"));
    Pass(0.7);
    // The guide is ended by hand so that the second visit shows only what coming back from a level
    // brings about.
    HomeController::isInTutorial = false;
    TutorMgr::Get().Hide();
    TutorMgr::Get().currentTutorIndex = 0;

    // Back from a level that a video opened; the next one was begun, so nothing is new.
    Game4DataManager::SetTemplateMaxStarNum("g4-01-01", 3, false);
    for (const char* level : {"g4-01-02", "g4-02-01"}) Game4DataManager::setGame4Progress(level, "-1");
    // The visit must open the chapter of this level, the second one, and use up the return flag so
    // that it works once.
    Board().curItemData = LevelLists::game4FreeList[5];
    Board().isAdStoryReturn = true;
    OpenWithStory();
    EXPECT_EQ(TextOf("Heading"), "第二章 热闹的小街");
    EXPECT_FALSE(Shows("StoryNews") || Shows("StoryDot") || Board().isAdStoryReturn || TutorMgr::Get().show);
    Tap("ChapterBack");
    Tap("FindTab/Face");
    EXPECT_EQ(Page(), 1);
}

TEST_F(HomeTabsTest, TheStorysDotGoesWithTheFirstVisitAlsoWhenItsBubbleHasNotCome) {
    // With no stars wanted for the rooms the visit can begin there, where the dot shows but the
    // bubble does not.
    Board().unlockDecorateStarCount = 0;
    Board().isFirstSetDefaultGameIndex = false;
    Board().curGameIndex = HomePage::rooms;
    OpenWithStory();
    Pass(0.5);
    EXPECT_TRUE(Shows("StoryDot") && !Shows("StoryNews"));
    Tap("StoryTab/Face");
    Pass(0.5);
    Tap("FindTab/Face");
    EXPECT_TRUE(Shows("FindList") && !Shows("StoryDot"));
}

TEST_F(HomeTabsTest, QuestionsAndTheNewYearShareTheFindItemsPage) {
    Board().specialTabwitch = 1;
    MyDataSourceMgr::game1QuestionList = Levels("q", 1);
    OpenWithStory();
    // The second tap must leave the questions open and not switch back to the find list.
    for (int tap = 0; tap < 2; tap++) Part<HomeTabs>().OnClickGame1Button_Special();
    Pass(0.1);
    EXPECT_EQ(Stage::Find("Chapter")->GetInChildren<Text>()->GetText(), "猜谜找一找");
    EXPECT_TRUE(Board().curSpecial && Shows("Questions") && !Shows("FindList") && !Shows("Down"));

    // Page 8 shows the same list node as page 1, so the index tells them apart and lastGameIndex
    // keeps the 1.
    Part<HomeTabs>().ShowNewYearPage();
    EXPECT_TRUE(Shows("FindList") && !Shows("Questions"));
    EXPECT_EQ(Page(), 8);
    EXPECT_EQ(Board().lastGameIndex, 1);
}

TEST_F(HomeTabsTest, OneTipShowsAtATimeAndInFrontOfDialogs) {
    OpenHome();
    HomeController& home = *HomeController::Instance;
    const Ref<Node> dialog = Node::Make("Dialog");
    home.ShowUnlockTipPopUp("ID_UPDATGE_NEWVERSION");
    // A tip already on show stays: the words of this second call must not replace it.
    home.ShowUnlockTipPopUp("登录失败");
    EXPECT_EQ(TextOf("Tip"), "更新到新版本就能玩啦");
    EXPECT_GT(Stage::Find("Tip")->SiblingIndex(), dialog->SiblingIndex());
    Pass(3.6);
    home.ShowUnlockTipPopUp("登录失败", false, true);  // it takes three seconds to go
    // Still there after 5 seconds, this tip waits for ClosePop and not for its time to run out.
    Pass(5);
    EXPECT_EQ(TextOf("Tip"), "登录失败");
    home.ClosePop();

    const std::tuple<int, const char*, const char*> locks[] = {
        {-100, "ID_FINDDIFF", "先把这个房间打开吧"},
        {5, "ID_FINDDIFF", "完成找不同第12关就能打开啦"},
        {5, "", "再得5颗星星就能打开啦"}};
    // The cases show what goes first: -100 speaks of the room even with a mode given, a named mode
    // speaks of its level 12, and an empty one of the 5 missing stars.
    for (const auto& [stars, mode, words] : locks) {
        home.ShowDecorateUnlockPop(stars, mode, 12);
        EXPECT_EQ(TextOf("FurnitureTip"), words);
        Pass(5.6);
    }
    EXPECT_FALSE(Shows("FurnitureTip") || Shows("Tip"));

    FloatingTip& tips = Part<FloatingTip>();
    tips.ShowRoleUnlockTipPopUp(Stage::Scene()->Find("Tip"), "ID_roomlock_tips");
    tips.ShowFeedBackSubmitTip();
    Pass(1.9);
    EXPECT_EQ(TextOf("Tip"), "先把这个房间打开吧");
    EXPECT_TRUE(Shows("Thanks"));
    Pass(0.2);
    EXPECT_FALSE(Shows("Thanks"));
}

TEST_F(HomeTabsTest, TipsGoWithTheFirstOfThemAndLeaveTheNextItsTime) {
    OpenHome();
    HomeController& home = *HomeController::Instance;
    home.ShowUnlockTipPopUp("登录失败");
    Pass(2);
    home.ShowDecorateUnlockPop(5, "", 0);
    // This makes 3.5 seconds since the first tip, and both go, though the second is only 1.5
    // seconds old. The third must then last its own 3.1 seconds, whatever time the second had
    // left.
    Pass(1.5);
    EXPECT_FALSE(Shows("Tip") || Shows("FurnitureTip"));
    home.ShowUnlockTipPopUp("登录失败");
    Pass(3.1);
    EXPECT_TRUE(Shows("Tip"));
}

TEST_F(HomeTabsTest, TrackingIsAskedAboutAtFirstAndThenEveryFewStarts) {
    Preferences::SetInt("IDFA_request_interval", 3);
    std::string asked;
    for (int start = 0; start < 7; start++) {
        // Setting the flag stands for a new run. The second call below must not count as one more
        // start: with an interval of 3, starts 0, 3 and 6 ask.
        Board().needCheckIDFA = true;
        Board().ShowIDFAInGallery = false;
        HomePrompts::CheckIDFA_OPEN(0);
        HomePrompts::CheckIDFA_OPEN(0);  // a second visit of the same run
        asked += Board().ShowIDFAInGallery ? "?" : ".";
    }
    EXPECT_EQ(asked, "?..?..?");
}

TEST_F(HomeTabsTest, EachWayToAListChecksTheRulesForMinorsUnderItsOwnNumber) {
    AddAllLists();
    Preferences::SetString("fcmNetWork", "Organic");
    OpenHome();
    Tap("ClueTab/Face");
    OpenHome();
    Preferences::SetInt("galleryTutorialEnableKey", 1);
    Part<HomeScreen>().CreatGame1View();
    std::string sources;
    // Numbers are gathered in the order of the log, so a check that is left out or made twice
    // shows as well as a wrong one.
    for (const std::string& line : log)
        if (line.find("localnetwork") != line.npos)
            sources += TextIn(ParseJson(line.substr(line.find('{'))), "localnetwork");
    EXPECT_EQ(sources, "3554");

    Pass(0.4);  // on this way the first guide takes its time
    EXPECT_TRUE(Shows("Guides/Dark") && !Shows("Begin"));
    Pass(0.2);
    EXPECT_TRUE(Shows("Begin"));
}

TEST_F(HomeTabsTest, ComingHomeAsksForARatingOnlyAfterOneOrTwoLevels) {
    // One or two levels make a new user due; 0 or 3 do not. Once shown, the dialog needs the loop
    // to come again, and a player who isn't new gets it only in that repeated case.
    const struct {
        int levels;
        bool newUser, shownBefore, loops, asks;
    } visits[] = {{1, true, false, false, true},  {0, true, false, false, false},
                  {3, true, false, false, false}, {2, false, false, true, false},
                  {2, true, true, false, false},  {2, false, true, true, true}};
    GameDataManager::commentDialogNeeded = Board().commentDialogEnable = true;
    for (const auto& visit : visits) {
        // An empty stage, so that a dialog from the round before isn't taken for this one's.
        Build("");
        Board().comboTemplateNum = visit.levels;
        Board().commentDialogShown = visit.shownBefore;
        Board().commentDialogLoop = visit.loops;
        HomePrompts::CheckCommentDialogState(visit.newUser);
        EXPECT_EQ(Shows("CommentDialog"), visit.asks) << &visit - visits;
    }
    HomePrompts::CheckCommentDialog();
    HomePrompts::CheckCommentDialog();
    EXPECT_EQ(Logged("弹出IOS原生评论框"), 1);
}
