/*
 * Plays through the festival screens of the home scene: the Christmas tree and its levels, the
 * Spring Festival's draw and its knot with the red panel, and National Day's announcement and
 * list. A test first sets the board, preferences or files, then opens the home scene, which reads
 * them on the way up, then taps or drags and lets time pass. Results are read from what is shown,
 * from saved preferences and coins, and from the events that were reported. Many checks fall
 * between two waits, because they are about what holds halfway through an animation.
 */
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/input/input.h"
#include "game/core/tools/conversions.h"
#include "game/events/christmas/chrismas_level_cell.h"
#include "game/events/christmas/chrismas_present.h"
#include "game/events/christmas/chrismas_tree.h"
#include "game/events/christmas/chrismas_view.h"
#include "game/events/christmas/tree_panel.h"
#include "game/events/national_day/dynamic_guo_qing.h"
#include "game/events/new_year/new_year_knot.h"
#include "game/events/new_year/new_year_ui_control.h"
#include "game/events/new_year/new_year_view.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/level/result/finish_ui.h"
#include "game/level/top_bar/common_top_bar.h"
#include "tests/support/events_fixture.h"

namespace {

class FestivalsTest : public EventsTest {
protected:
    void OpenTree() {
        OpenHome();
        Part<HomeEvents>().showChrismasView();
        Pass(0.1);
        TapWhenThere("ToTree");
    }
    static size_t Hanging() { return Stage::Scene()->GetAllInChildren<ChrismasPresent>().size(); }

    void WakeKnot() {
        // Set before the scene opens; without it the knot stays hidden.
        Board().showFestivalKnot = true;
        OpenHome();
    }
    // 2560 is the panel put away, 0 the panel fully down.
    static float PanelY() { return Stage::Find("RedPanel")->AnchoredPosition().y; }
    // So many pixels up in each frame, then let go.
    void Pull(std::initializer_list<float> steps, const std::function<void()>& beforeRelease = {}) {
        // The place is dereferenced without a check, so the tassel has to be on screen when this
        // is called.
        Vec2 finger = *ScreenReader::PlaceOf(*Stage::Find("Tassel")).pixel;
        Input::TouchDown(0, finger);
        Frame();
        for (const float step : steps) {
            finger.y += step;
            Input::TouchMove(0, finger);
            Frame();
        }
        // Runs while the finger is still down, to look at the drag itself or to change something
        // before the release.
        if (beforeRelease) beforeRelease();
        Input::TouchUp(0);
        // Long enough for the panel to come to rest, whichever way it goes.
        Pass(1.5);
    }
};

}  // namespace

// ---- Christmas

TEST_F(FestivalsTest, APresentCostsOneSnowmanWhateverThePlayerDoesMeanwhile) {
    GameDataManager::setSnowManCount(2);
    OpenTree();
    EXPECT_EQ(Preferences::GetInt("snowManWarnShowed"), 1);
    Tap("Place2/Present");
    // Called directly while the first present is still being unwrapped. It must be refused, so one
    // of the two snowmen is left.
    Stage::Find("Place4/Present")->Get<ChrismasPresent>()->Collect();
    EXPECT_EQ(GameDataManager::getSnowManCount(), 1);
    // Leaving pays out the prize at once, and the unwrapping that would have paid it must not do
    // so again: 200 coins now and 200 three seconds later.
    Part<ChrismasView>().HidePanel();
    EXPECT_EQ(CurrencyMgr::getCoin(), 200);
    Pass(3);
    EXPECT_EQ(CurrencyMgr::getCoin(), 200);
    EXPECT_EQ(Record().ChrismasGeted.Get(), "2_present");
    EXPECT_EQ(Preferences::GetInt("CpClicked"), 1);
    EXPECT_EQ(Told("event sd_festional_reward", "item"), 1);
}

TEST_F(FestivalsTest, TheBoxOpensByItselfAndOnlyThenIsThePrizeShown) {
    GameDataManager::setSnowManCount(1);
    OpenTree();
    EXPECT_TRUE(Shows("RedDot"));
    Tap("Place2/Present");
    Pass(0.5);
    // The box is still opening, and the button that takes the prize comes only after that.
    EXPECT_FALSE(Shows("Take"));
    TakeRewards();
    EXPECT_EQ(CurrencyMgr::getCoin(), 200);
    // The only snowman is spent, so the dot that calls the player to the tree goes too.
    EXPECT_FALSE(Shows("RedDot") || Part<TreePanel>().IsUnwrapping());
}

TEST_F(FestivalsTest, ALevelsNameDecidesWhichSceneItsCardOpens) {
    AddScene("GameScene4", "Story");
    for (const auto& [name, scene] : {std::pair{"g3-01-001", "Gallery"}, {"g4-01-01", "GameScene4"}}) {
        // A list of one level, so that there is a single card and its name alone decides the
        // scene.
        WriteOwnFile("ChrismasLevel.db", JsonText(Json::array({{{"name", name}, {"sequence", 1}}})));
        OpenHome();
        Part<HomeEvents>().showChrismasView();
        Pass(0.2);
        Part<ChrismasLevelCell>().OnClick();
        Pass(0.2);
        EXPECT_EQ(Scenes::Active(), scene);
        EXPECT_TRUE(Board().ActivityMode && Board().templateName == name);
    }
    // The board still holds the second round, the g4 level, which has to start as a story puzzle.
    EXPECT_TRUE(Board().storyMode && Board().game4GameType == StoryKind::puzzle);
}

TEST_F(FestivalsTest, TheTreeHangsWhatIsLeftDownToNothing) {
    GameDataManager::setSnowManCount(1);
    // The numbers expected are nine less the records: 9 - 1 = 8, 9 - 6 = 3 and 9 - 9 = 0.
    for (const auto& [taken, hanging] :
         {std::pair<const char*, size_t>{"13_present", 8},
          {"1_present2_present3_present4_present5_present7_present", 3},
          {"1_present2_present3_present4_present5_present6_present7_present8_present9_present", 0}}) {
        Preferences::SetString("ChrismasGeted", taken);
        OpenTree();
        Pass(2);
        EXPECT_EQ(Hanging(), hanging) << taken;
    }
    Preferences::SetString("ChrismasGeted", "13_present");
    // "13_present" ends in "3_present", so a plain search for the text would wrongly find number
    // 3.
    EXPECT_FALSE(ChrismasTree::HasReceived("3"));
}

TEST_F(FestivalsTest, TheChristmasAnnouncementComesOnceADayWhereItIsCalledFor) {
    Board().CurrentActivitySwitch = Board().game1FinishCount = 1;
    Board().curActivity =
        std::make_shared<ActivityData>(ActivityData{"2027-03-01", "2027-03-03", "", "三月的圣诞"});
    OpenHome();
    Board().game1FinishCount = 1;
    EXPECT_FALSE(Shows("Activity"));
    Part<HomeEvents>().checkCurActivityBtnShow();
    EXPECT_TRUE(Shows("Activity"));
    Part<HomeEvents>().CheckChrismasShowCaseView();
    Pass(0.8);
    // The guests come first and the button later, so the tap below has to wait for it.
    EXPECT_TRUE(Shows("Guests") && !Shows("chrismasShowCaseWin/Go"));
    TapWhenThere("chrismasShowCaseWin/Go");
    EXPECT_TRUE(Says("三月的圣诞"));
    TapWhenThere("ChrismasView/Safe/Back");
    // Asked again on the same day, it must stay away.
    Part<HomeEvents>().CheckChrismasShowCaseView();
    Pass(1);
    EXPECT_FALSE(Shows("chrismasShowCaseWin"));
}

// ---- the Spring Festival

TEST_F(FestivalsTest, APrizeThatIsWonOnceLeavesThePoolAndAnEmptyPoolCostsNothing) {
    WriteOwnFile(
        "NewYearPresent.db",
        R"([{"id": "1", "present": "coin_5", "type": 2}, {"id": "11", "present": "coin_70", "type": 2},
            {"id": "2", "present": "room1-lamp-unheard_1"}, {"id": "3", "present": "room9-bed-bed2_1"}])");
    // Number 11 is already won. The record has to be read number by number, since "11" also
    // contains 1, which is still to be had. The two room pieces are not expected to be drawn
    // either, so the five coins are the only prize left.
    Preferences::SetString("newYearPresnt", "|11");
    OpenHome();
    Part<HomeEvents>().showNewyearView();
    NewYearView& draw = Part<NewYearView>();
    draw.ClickfreeGet();
    // A second press while the first draw is running must not draw again.
    draw.ClickfreeGet();
    draw.HidePanel();  // under the fireworks
    Pass(3);
    EXPECT_EQ(CurrencyMgr::getCoin(), 5);
    EXPECT_EQ(NewYearView::getRecordPresent(), "|11|1");
    TakeRewards();

    // On another day the free draw could be had again, but the pool is empty: no draw is counted,
    // no video is shown and all six turns remain.
    ItIs("2027-03-04 12:00:00");
    draw.ShowPanel();
    draw.ClickfreeGet();
    draw.ClickVideoGet();
    draw.checkFreegetShow();
    EXPECT_EQ(TextOf("Today/Left"), "6次");
    EXPECT_EQ(Told("event springfestional_slot"), 1);
    EXPECT_EQ(Told("showRewardVideo"), 0);
}

TEST_F(FestivalsTest, TheKnotSleepsUnlessItIsWoken) {
    OpenHome();
    EXPECT_FALSE(Shows("Knot"));
    // 2 is the house as it normally looks; opening the festival's door makes it 1.
    EXPECT_EQ(Preferences::GetInt("currentDecorateStyle"), 2);
}

TEST_F(FestivalsTest, TheKnotHangsClearOfNotchTitleAndCounters) {
    struct Phone {
        Vec2 pixels;
        float notch;
    };
    // Naming the type once lets the compiler settle on a list of Phones; the other two are then
    // plain braces.
    for (const auto& [pixels, notch] : {Phone{{1080, 1920}, 0}, {{1080, 2400}, 108}, {{1536, 2048}, 0}}) {
        Screen::SetPixels(pixels);
        // The notch takes its height from the top of the safe area, so the knot has to move down
        // on the second phone.
        Screen::SetSafeArea({0, 0, pixels.x, pixels.y - notch});
        WakeKnot();
        const Rect knot = Stage::Find("Tassel")->WorldRect();
        // World units are a hundred canvas units each and count from the middle of the screen, so
        // the knot's top is multiplied and half the canvas height is taken from the safe area's
        // top.
        EXPECT_LT(knot.Top() * 100, Screen::SafeArea().Top() - Screen::CanvasSize().y / 2) << pixels.y;
        for (const char* neighbour : {"StarCounter", "Header/Title"})
            EXPECT_FALSE(knot.Overlaps(Stage::Find(neighbour)->WorldRect())) << neighbour << pixels.y;
    }
}

TEST_F(FestivalsTest, ThePanelFollowsTheLastStepOfTheFinger) {
    WakeKnot();
    const float rest = Stage::Find("Knot")->AnchoredPosition().y;
    Pull({-38}, [&] {
        // A pixel of the finger is 2.5 units here: 38 * 2.5 = 95.
        EXPECT_NEAR(Stage::Find("Knot")->AnchoredPosition().y, rest - 95, 0.5);
        EXPECT_EQ(PanelY(), 2560);  // the rope gives first
    });
    // The short pull was enough: the last step went down, so the panel comes down all the way.
    EXPECT_EQ(PanelY(), 0);
    EXPECT_EQ(Told("event open_SpringFestival"), 1);
    TapWhenThere("RedPanel/Shut");
    Pass(1);
    EXPECT_EQ(PanelY(), 2560);

    // 100 + 100 - 10 = 190 pixels, or 475 units down. The last step went up, so the panel goes
    // back however far it had come.
    Pull({-100, -100, 10}, [] { EXPECT_NEAR(PanelY(), 2560 - 475, 1); });
    EXPECT_EQ(PanelY(), 2560);

    // A tutorial that begins during the drag takes over: letting go moves nothing, and the panel
    // stays 100 * 2.5 = 250 units down.
    Pull({-100}, [] { HomeController::isInTutorial = true; });
    EXPECT_NEAR(PanelY(), 2310, 1);
}

TEST_F(FestivalsTest, BackFromAFestivalLevelThePanelIsDownAndCanBeClosed) {
    Board().newNewYearMode = true;
    WakeKnot();
    // The awning is clear while the panel is down and returns when it has gone.
    const auto awning = [] { return Stage::Find("Header/Awning/Left")->Get<Image>()->GetColour().a; };
    EXPECT_TRUE(PanelY() == 0 && awning() == 0);
    TapWhenThere("RedPanel/Shut");
    Pass(1);
    EXPECT_TRUE(PanelY() == 2560 && awning() == 1);
}

TEST_F(FestivalsTest, TheKnotsHintNeverOpensThePanel) {
    WakeKnot();
    Part<NewYearKnot>().ShowPanelTutor();
    float lowest = PanelY();
    // The lowest point is noted before each of the 480 frames. The hint dips the panel by about
    // 360 units and puts it back.
    for (int frame = 0; frame < 8 * 60; frame++, Frame()) lowest = std::min(lowest, PanelY());
    EXPECT_NEAR(lowest, 2200, 20);
    EXPECT_EQ(PanelY(), 2560);
}

TEST_F(FestivalsTest, TheDoorDressesTheHouseUntilTheNextVisit) {
    // With no stars asked for, the door can be opened at once.
    Board().unlockDecorateStarCount = 0;
    Preferences::SetInt("FirstDecorateTutor", 1);
    WakeKnot();
    EXPECT_EQ(Told("event open_NewYearDecorate"), 1);
    Pull({-50});
    Tap("DoorGift");
    Pass(0.9);
    // The door is still opening; the style is saved only when the house changes.
    EXPECT_EQ(Preferences::GetInt("currentDecorateStyle"), 2);
    Pass(1.5);
    EXPECT_EQ(Preferences::GetInt("currentDecorateStyle"), 1);
    EXPECT_TRUE(Shows("RedHouse") && PanelY() == 2560);

    // Undresses the house, so that the present can dress it a second time.
    NewYearUIControl::Instance->CloseNewYear();
    Stage::Find("RedPresent")->Get<Button>()->Press();
    Pass(1.7);
    // The present brings the door first, and the house turns red only between 1.7 and 1.9 seconds
    // after the press.
    EXPECT_TRUE(Shows("RedDoor") && !Shows("RedHouse"));
    Pass(0.2);
    EXPECT_TRUE(Shows("RedHouse"));
    // The dressed house has a lower limit for moving the map, 3700, and closing it must bring back
    // 6850.
    EXPECT_EQ(Game5FingerController::instance->YmoveMaxLimit, 3700);
    Pass(1.2);
    EXPECT_EQ(Stage::Find("RedPresent")->Get<Image>()->GetColour().a, 0);
    NewYearUIControl::Instance->CloseNewYear();
    EXPECT_EQ(Game5FingerController::instance->YmoveMaxLimit, 6850);
    // Dressed again before leaving, so that the next visit has something to leave out.
    NewYearUIControl::Instance->OpenNewYear();

    WakeKnot();
    EXPECT_FALSE(Shows("RedHouse") || Shows("RedPresent"));
    // Still one: a second visit does not report it again.
    EXPECT_EQ(Told("event open_NewYearDecorate"), 1);
}

TEST_F(FestivalsTest, ADoorThatWantsStarsStaysShutAndBringsNoPresent) {
    const std::string knot = *BuiltIn::Read("templates/Events/Knot.scene");
    // Takes the game's own scene without the line that asks for no stars, so the door's usual
    // demand applies.
    AddTemplate("Events/Knot", CFunc::Replaced(knot, "needUnlockStarCount=0", "").c_str());
    WakeKnot();
    Pull({-50});
    EXPECT_EQ(TextOf("DoorGift/Wants/Stars"), "21");
    EXPECT_TRUE(Shows("DoorGift/Shade") && !Shows("DoorGift/Door"));
    EXPECT_EQ(Stage::Find("DoorGift")->FindDeep("Fill")->Get<Image>()->Fill(), 0);
    Tap("DoorGift");
    Pass(1.5);
    EXPECT_EQ(Preferences::GetInt("currentDecorateStyle"), 2);
    // Neither mark may be set by a tap on the shut door, or the real first opening would no longer
    // count as one.
    EXPECT_FALSE(Preferences::Has("open_NewYearDecorateKey") || Preferences::Has("firstOpenBigDoor"));
    EXPECT_FALSE(Stage::Find("RedPresent", true)->IsActiveSelf());
}

TEST_F(FestivalsTest, TheInvitationToTheFestivalsLevelsCanBeDismissed) {
    OpenHome();
    NewYearUIControl::Instance->OnTapGiftClick();
    TapWhenThere("Invitation");
    EXPECT_FALSE(Shows("Invitation"));
}

// ---- National Day's levels

TEST_F(FestivalsTest, NationalDayIsAnnouncedOnceADayAndLeadsToItsList) {
    const auto isAnnounced = [&] {
        OpenHome();
        Pass(1);
        return Shows("Announcement");
    };
    Board().isPropGuoQingAnnounceFlag = 1;
    Board().isSplashIntoGallery = true;
    EXPECT_FALSE(isAnnounced());  // it has no levels
    // With levels present, the next two tries differ only in whether the player came from the
    // splash screen; only then is it announced.
    MyDataSourceMgr::game6FreeList = Levels("g1-00-00", 2);
    Board().isSplashIntoGallery = false;
    EXPECT_FALSE(isAnnounced());
    Board().isSplashIntoGallery = true;
    EXPECT_TRUE(isAnnounced());
    // The picture changes with each announcement: 1 after the first, 0 after the second.
    EXPECT_EQ(Preferences::GetInt("currentGuoQingLevelPicIndex"), 1);
    EXPECT_FALSE(isAnnounced());
    ItIs("2027-04-03 12:00:00");  // only the day of the month counts
    EXPECT_FALSE(isAnnounced());
    ItIs("2027-04-04 12:00:00");
    EXPECT_TRUE(isAnnounced());
    EXPECT_EQ(Preferences::GetInt("currentGuoQingLevelPicIndex"), 0);

    TapWhenThere("Poster/Go");
    Pass(1);
    EXPECT_EQ(Told("event guoqing_open", "login"), 1);
    EXPECT_TRUE(Shows("NationalList") && Says("公园野餐") && !Shows("FindList"));
    TapWhenThere("NationalPage/Safe/Awning/Back");
    // Going back also clears the mark, so that levels opened next are not taken for National
    // Day's.
    EXPECT_TRUE(Shows("FindList") && !Board().isGuoQingLevel);
}

TEST_F(FestivalsTest, TheBannerOnAResultIsClosedOrLeadsToTheList) {
    MyDataSourceMgr::game6FreeList = Levels("g1-00-00", 2);
    Board().curItemData = LevelLists::game1FreeList.front();
    AddScene("GameScene1",
             "canvas reference=1440,2560\nLevel\nTopBar : Level/TopBar\nFinishUI : FinishUI/FinishUI\n");
    for (const std::string button : {"Shut", "Go"}) {
        Scenes::Load("GameScene1");
        Pass(0.1);
        // This small scene does not join the two, so the result is handed the top bar's star
        // counter before it is shown.
        FinishUI::Instance->allCountStar = CommonTopBar::Instance->allCountStar;
        FinishUI::Instance->Show(3, [](FinishMsg) {}, false);
        // Switched on by hand, and found with true because it is off until then.
        Stage::Find("NationalBanner", true)->SetActive(true);
        Pass(3);
        TapWhenThere("NationalBanner/" + button);
        EXPECT_FALSE(Shows("NationalBanner")) << button;
        // Shutting the banner leaves the result with its next button; following it leaves the
        // result for the list.
        EXPECT_EQ(Shows("Next"), button == "Shut");
    }
    // One report for two rounds: shutting the banner tells nothing.
    EXPECT_EQ(Told("event guoqing_open", "gameEnd"), 1);
    EXPECT_TRUE(Shows("NationalList"));
}
