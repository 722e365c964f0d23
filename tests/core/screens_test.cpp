/*
 * Runs the shared screen pieces in small scenes: lists, adapters for screen shapes, scroll areas,
 * the tutor, spotlights, the loading panel and the wipe of all progress. A test usually writes
 * templates into the fixture's folder, builds a scene from text, lets frames or seconds pass and
 * reads sizes, positions and touches back from the nodes. Screen size and clock are simulated, and
 * tests that depend on a shape set it before they build. A few need no scene, such as those for
 * dates and for reading old tables.
 */
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/input/input.h"
#include "engine/input/touches.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "engine/ui/list_view.h"
#include "game/core/effects/btn_skeleton_anim.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/phone/wipe.h"
#include "game/core/spare/old_tables.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/screen_tools.h"
#include "game/core/widgets/list_cell.h"
#include "game/core/widgets/list_line.h"
#include "game/core/widgets/scroll_helpers.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "tests/support/level_fixture.h"

namespace {

class CoreScreens : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // Templates and skeletons that a test writes into its folder are then found as if they
        // came with the game.
        BuiltIn::SetFolder(folder);
    }
    // From the middle of the screen, with one move a frame.
    void Drag(const std::vector<Vec2>& moves) {
        // The moves are steps, not places, and add up from the middle.
        Vec2 at;
        Input::TouchDown(0, Screen::ToPixels(at));
        Frame();
        for (const Vec2 move : moves) {
            Input::TouchMove(0, Screen::ToPixels(at += move));
            Frame();
        }
        Input::TouchUp(0);
        // Only the clock and the input go on, not a whole frame, so that the scroll area's speed
        // can be read before it starts to slow down.
        Clock::Advance();
        Input::Run();  // the speed at which it sets out
    }
};

class NamedCell : public ListCell {
public:
    // The node takes the item's letter as its name, so a test can find a cell by that letter.
    void Init(const ItemPtr& data, MyScrollView&) override { node->name = data->name; }
};

// Titles ("T") and items in rows of three, on tablets of four.
class NamedList : public MyScrollView {
public:
    // Each letter is an item. A title restarts the count within its group: "abcdTefgh" gives 0 to
    // 3, 0 for the title, and 0 to 3 again.
    void Show(const std::string& letters) {
        std::vector<ItemPtr> items;
        int place = 0;
        for (const char letter : letters) {
            items.push_back(std::make_shared<ItemData>());
            items.back()->name = letter;
            items.back()->type = letter == 'T';
            items.back()->dataGroupIndex = letter == 'T' ? (place = 0) : place++;
        }
        // For each type the template and the number in a row on phones and on tablets. It fills
        // the lines that the next call counts.
        MakeLines(items, {{0, {"Items", 3, 4}}, {1, {"Items", 1, 1}}});
        InitListView(static_cast<int>(lines.size()), collections);
    }
    std::string Rows() const {
        std::string rows;
        for (const lineData& line : Lines()) {
            for (const ItemPtr& item : line.datas) rows += item->name;
            rows += " ";
        }
        return rows;
    }
};

}  // namespace

TEST_F(CoreScreens, ItemsStandInRowsOfTheirKind) {
    // The components must be known before any scene text names them.
    Components::Add<NamedCell, NamedList>();
    Files::Write(folder + "/templates/Cell.scene", "Cell size=100,100\n  + NamedCell\n");
    Files::Write(folder + "/templates/Items.scene",
                 "Row size=0,100\n"
                 "  + ListLine cellPrefeb=Cell phoneItemCountPerRow=3 padItemCountPerRow=4\n"
                 "      PhoneBaseSize=100,100 PadBaseSize=100,100\n"
                 "  cellparent anchor=stretch\n    + LayoutGroup\n");
    Build("List size=400,1000\n  + ListView\n  + NamedList collections=.\n");
    NamedList& list = *Stage::Find("List")->Get<NamedList>();
    list.Show("abcdTefgh");
    EXPECT_EQ(list.Rows(), "abc d T efg h ");
    // The cells appear with the next frame, not with Show itself.
    Frame();
    EXPECT_TRUE(Stage::Find("d") && Stage::Find("h") && Stage::Find("T"));
    EXPECT_EQ(Stage::Find("List")->Get<ListView>()->ShownRow(0)->Size().y, 130);

    list.Show("xy");  // fewer items in a row that showed three
    Frame();
    EXPECT_TRUE(Stage::Find("x") && Stage::Find("y"));
    // The row is used again for two items, and its third cell must not linger.
    EXPECT_FALSE(Stage::Find("c"));
    EXPECT_EQ(Errors(), 0);

    // A screen of 3 to 4 counts as a tablet, so the same letters now fill rows of four.
    Screen::SetPixels({1536, 2048});
    list.Show("abcdTefgh");
    EXPECT_EQ(list.Rows(), "abcd T efgh ");
}

TEST_F(CoreScreens, ElementsFitOtherShapes) {
    // Everything begins at 0, 100. The wider of the two tablets moves its icon by 240, the
    // narrower by 180, and 1200 by 1920 doesn't move it at all. With hasAdapt already set the
    // first shift is left out; then only the top bar's 115 is added, and only on the long phone.
    struct {
        Vec2 screen;
        const char* adapt;
        Vec2 place;
    } const cases[] = {
        {{1080, 1920}, "UIScaleAdapt isUpPos=yes", {0, -100}},
        {{720, 1600}, "UIScaleAdapt isUpPos=yes", {0, -100}},
        {{1536, 2048}, "UIIconIpadAdapt", {240, 100}},
        {{1640, 2360}, "UIIconIpadAdapt", {180, 100}},
        {{1200, 1920}, "UIIconIpadAdapt", {0, 100}},
        {{1536, 2048}, "UIIconIpadAdapt hasAdapt=yes androidNeedMoveTopBar=yes", {0, 100}},
        {{720, 1600}, "UIScaleAdapt hasAdapt=yes androidNeedMoveTopBar=yes", {0, 215}},
    };
    for (const auto& element : cases) {
        Screen::SetPixels(element.screen);
        Build(std::string("Thing pos=0,100 size=200,200\n  + ") + element.adapt + "\n");
        Frame();
        EXPECT_EQ(Stage::Find("Thing")->AnchoredPosition(), element.place) << element.adapt;
        EXPECT_EQ(Stage::Find("Thing")->Scale(), Vec2(1, 1)) << element.adapt;
    }
}

TEST_F(CoreScreens, TabsStandFurtherApartOnATablet) {
    for (const bool isTablet : {false, true}) {
        Screen::SetPixels(isTablet ? Vec2{1536, 2048} : Vec2{720, 1600});
        Build(R"(
Tabs size=500,100
  + LayoutGroup
  + BottomTabUIAdapt
  + contentSizeController targetChild=Ribbon
Ribbon size=10,70
)");
        const Ref<Node> tabs = Stage::Find("Tabs");
        // The gap is set early, but the height still has its old value; the ribbon's 70 is taken
        // over between 0.1 and 0.3 seconds, and the width stays.
        Pass(0.1);
        EXPECT_EQ(tabs->Get<LayoutGroup>()->gap.x, isTablet ? 15 : 0);
        EXPECT_EQ(tabs->Size().y, 100);
        Pass(0.2);
        EXPECT_EQ(tabs->Size(), (Vec2{500, 70}));
    }
}

TEST_F(CoreScreens, AnInnerAreaGrowsByARowAndTheOuterOneFollows) {
    Screen::SetPixels({720, 1600});
    const Ref<Node> scene = Build(R"(
Outer size=500,500
  + ScrollArea content=Page
  Page size=500,600
    Inner size=500,500
      + ScrollArea content=Rows
      + ScrollRectEx
      Rows size=500,1000
)");
    Frame();
    // The rows grow from 1000 by 450. The outer page, only 600 high before, must end at the same
    // 1450, or the new row couldn't be reached.
    scene->FindDeep("Inner")->Get<ScrollRectEx>()->LocationValueSync();
    for (const char* content : {"Rows", "Page"})
        EXPECT_NEAR(scene->FindDeep(content)->Size().y, 1000 + 450, 0.1) << content;
}

TEST_F(CoreScreens, GuidesTellEachOtherHowFarTheyGot) {
    Build(
        "Guide anchor=stretch\n"
        "  + CanvasGroup\n"
        "  + TutorMgr dark=Dark tutorShowArea=Window hand=Hand tips=Tips tipTxt=Words coinTutorTips=Note\n"
        "      coinTutorText=Free arrow=Arrow block=Block tapToGoOn=GoOn\n"
        "  Dark anchor=stretch\n    + TeachRect\n"
        "  Window\n    + Image\n  Hand\n"
        "  Tips size=800,200\n    Words\n      + Text\n    GoOn\n"
        "  Note\n    Free\n      + Text\n    Arrow\n"
        "  Block active=no\n");
    TutorMgr& guide = TutorMgr::Get();
    EXPECT_FALSE(guide.node->IsActive());
    // The target is at -600 in canvas units. Tips 800 wide would stick out there, so they stop at
    // -300.
    guide.Show({.pos = {-6, 2}, .size = {200, 100}, .tipsIndex = 3});
    EXPECT_EQ(Stage::Find("Words")->Get<Text>()->GetText(), "可以点击旅行背包查看旅行任务");
    EXPECT_EQ(Stage::Find("Tips")->LocalPosition().x, -300);  // held on the screen
    // The block is there at first and gone within 0.3 seconds, when the hand has come.
    EXPECT_TRUE(Stage::Find("Block"));
    Pass(0.3);
    EXPECT_TRUE(Stage::Find("Hand") && !Stage::Find("Block"));
    EXPECT_FALSE(Stage::Find("Note"));

    guide.Hide();
    // Hiding leaves the number of the tip that was shown, from which others can tell how far the
    // player got.
    EXPECT_EQ(guide.currentTutorIndex, 3);
    // With this value in place the next step drops its block almost at once, within 0.02 seconds.
    // The value is used up by that and reads -1 afterwards.
    guide.currentTutorIndex = TutorMgr::storyTabShown;  // the next one follows at once
    guide.Show({.pos = {0, 0}, .size = {200, 100}});
    Pass(0.02);
    EXPECT_FALSE(Stage::Find("Block"));
    EXPECT_EQ(guide.currentTutorIndex, -1);
    guide.node->Destroy();
}

TEST_F(CoreScreens, DaysAndHoursAreCountedByTheCalendar) {
    const DateTime now = Clock::Now();
    // The last second of yesterday. It counts as one day ago however short the time since midnight
    // is, because calendar days are compared and not spans of 24 hours.
    const DateTime lastNight = Dates::FromSeconds(Dates::Days(now) * 86400 - 1);
    EXPECT_EQ(SAUtil::DaysToTargetDate(Dates::ToText(lastNight)), 1);
    // A date in the future gives a negative number.
    EXPECT_EQ(SAUtil::DaysToTargetDate(Dates::ToText(Dates::AddSeconds(now, 3 * 86400))), -3);
    // 2021 has no 29 February, and the time of day is kept.
    EXPECT_EQ(SAUtil::AddDays(-1, "2021-03-01 08:00:00"), "2021-02-28 08:00:00");
    // True as long as no first login is stored; with one a month earlier the same date gives
    // false.
    EXPECT_TRUE(SAUtil::DaysToFirstLoginDate("2021-03-01 08:00:00"));
    Preferences::SetString("ltv0_Time", "2021-02-01 08:00:00");
    EXPECT_FALSE(SAUtil::DaysToFirstLoginDate("2021-03-01 08:00:00"));
    // Parts of a second are cut off, not rounded, and hours go on past 24 instead of turning into
    // days: 90000 seconds are 25 hours.
    for (const auto& [seconds, text] :
         {std::pair{0.f, "00:00:00"}, {59.9f, "00:00:59"}, {3725.f, "01:02:05"}, {90000.f, "25:00:00"}})
        EXPECT_EQ(SAUtil::FormatTime(seconds), text);
    EXPECT_EQ(SAUtil::getRewardId("north"), 2004);
    EXPECT_EQ(SAUtil::getRewardId("Coin"), 0);
}

TEST_F(CoreScreens, ADragOnAnInnerAreaMovesTheOuterOneToo) {
    Build(R"(
Outer size=1000,1000
  + ScrollArea content=Page
  Page anchor=top pivot=top size=1000,3000
    Inner anchor=top pivot=top size=1000,1000
      + ScrollArea content=Shelf
      + ScrollRectEx
      Shelf anchor=top pivot=top size=1000,3000
)");
    Frame();
    // Three steps make 150, of which more than 90 must arrive at the shelf. The page has to go
    // along by the same amount.
    Drag({{0, 50}, {0, 50}, {0, 50}});
    EXPECT_GT(Stage::Find("Shelf")->AnchoredPosition().y, 90);
    EXPECT_NEAR(Stage::Find("Page")->AnchoredPosition().y, Stage::Find("Shelf")->AnchoredPosition().y, 0.1);
    // The finger is up again, so the outer area must not be left in a drag.
    EXPECT_FALSE(Stage::Find("Outer")->Get<ScrollArea>()->IsDragging());
}

TEST_F(CoreScreens, AFlingFollowsTheLastStretchOfTheFinger) {
    const Vec2 up{0, 50}, down{0, -50}, aside{50, 0}, rest{}, slanted{20, 50};
    const struct {
        const char* what;
        std::vector<Vec2> moves;
        // In units per second. Four steps of 50 upwards count as 150 over four frames of a
        // sixtieth: 2250, and doubled 4500. Steps before a turn don't count, and a rest of five
        // frames brings the speed to 0.
        float speed;
    } cases[] = {
        {"after a turn", {down, down, down, up, up, up, up}, 2 * 150 / (4 / 60.f)},
        {"slanted", {slanted, slanted, slanted, slanted}, 2 * 150 / (4 / 60.f)},
        {"a rest before letting go", {up, up, up, rest, rest, rest, rest, rest}, 0},
        {"never up or down", {aside, aside, aside}, 0},
    };
    for (const auto& drag : cases) {
        Build(
            "Area size=1000,1000\n  + ScrollArea content=Page\n  + SmoothScrollView\n  Page "
            "size=1000,9000\n");
        Frame();
        Drag(drag.moves);
        EXPECT_NEAR(Stage::Find("Area")->Get<ScrollArea>()->Velocity().y, drag.speed, 2) << drag.what;
        Pass(0.1);
        // The content must not drift sideways, even after a slanted drag.
        EXPECT_EQ(Stage::Find("Page")->AnchoredPosition().x, 0) << drag.what;
    }
}

TEST_F(CoreScreens, AButtonsAnimationsLeadIntoEachOther) {
    Files::Write(folder + "/button.skeleton",
                 "bone root parent=-\nanimation wake seconds=0.2\nanimation glow seconds=0.2\n");
    // The first number of an entry is the track, and the last one of "wake" leads on to track 2
    // with "glow".
    Build("Scan\n  + Skeleton data=button\n  + BtnSkeletonAnim datas=[[1, wake, no, 2], [2, glow, yes]]\n");
    const Ref<Skeleton> figure = Stage::Find("Scan")->Get<Skeleton>();
    const Ref<BtnSkeletonAnim> button = Stage::Find("Scan")->Get<BtnSkeletonAnim>();
    // An unknown name is reported as a fault but doesn't disturb the next call.
    button->PlayAnimation("stranger");
    button->PlayAnimation("wake");
    // Half of wake's 0.2 seconds, so the second track must still be empty.
    figure->Move(0.1f);
    EXPECT_EQ(figure->Playing(2), "");
    // Another 0.75 seconds, several times the length of glow, which must still be playing.
    for (int i = 0; i < 5; i++) figure->Move(0.15f);
    EXPECT_EQ(figure->Playing(1), "wake");
    EXPECT_EQ(figure->Playing(2), "glow");
    EXPECT_EQ(TakeFaults().size(), 1u) << "the stranger";
}

TEST_F(CoreScreens, ASpotlightLetsTouchesThroughAtItsTargetFromTheBeginning) {
    for (const Vec2 screen : {Vec2{1080, 1920}, Vec2{1080, 2400}, Vec2{1536, 2048}}) {
        Screen::SetPixels(screen);
        Build(
            "Goal pos=300,200 size=200,100\nRound anchor=stretch\n  + TeachCircle\nSquare anchor=stretch\n  "
            "+ TeachRect\n");
        const Ref<Node> goal = Stage::Find("Goal"), round = Stage::Find("Round"),
                        square = Stage::Find("Square");
        round->Get<TeachCircle>()->SetTarget(goal, 0.3f);
        square->Get<TeachRect>()->SetTarget(goal, 0.3f, true);
        // The goal is up and to the right of the middle, so the farthest corner is the lower left
        // one. The hole starts with that distance as its half width and thus covers the screen.
        const Vec2 toFarCorner = Screen::CanvasSize() / 2 + Vec2{300, 200};
        EXPECT_NEAR(square->Get<TeachRect>()->ShownHole().half.x, toFarCorner.Length(), 1);
        // The goal reaches to x 400 and y 250. Touches go by the goal itself and not by the hole
        // that is drawn, which is still far larger.
        EXPECT_FALSE(Touches::Hit({399, 249}));
        EXPECT_EQ(Touches::Hit({401, 200}), square) << "also a sheet that nobody sees";
        EXPECT_EQ(Touches::Hit(Screen::CanvasSize() * -0.499f), square);

        // The circle stays around 300, 200 with a radius of half the goal's diagonal, about 111.8,
        // so it ends at x 411.8. The rectangle now spans 300 to 500. 411 lies in both, 413 only in
        // the rectangle, and 250 only in the circle.
        goal->SetAnchoredPosition({400, 200});  // only the rectangle follows
        EXPECT_FALSE(Touches::Hit({411, 200}));
        EXPECT_EQ(Touches::Hit({413, 200}), round);
        EXPECT_EQ(Touches::Hit({250, 200}), square);

        goal->Destroy();
        EXPECT_FALSE(Touches::Hit({0, 0})) << "nothing may lock the screen";
    }
}

TEST_F(CoreScreens, EveryTipIsReadBeforeOneComesAgain) {
    Components::Add<EnterLoadingPanel>();
    const Ref<EnterLoadingPanel> panel =
        Build(
            "Panel\n  + Image\n  + EnterLoadingPanel progressBarFillImage=. tipsLbl=Tip\n  Tip\n    + Text\n")
            ->GetInChildren<EnterLoadingPanel>();
    for (size_t loading = 0; loading < 50; loading++) {
        for (const float progress : {0.f, 0.5f, 1.01f}) panel->RefreshProgress(progress);
        // There are five tips. The set of those already read grows from 1 to 5, and the sixth
        // loading begins it anew with 1.
        EXPECT_EQ(ScenePath::Instance->tipsDic.size(), loading % 5 + 1);
    }
}

TEST_F(CoreScreens, AWipeTakesAllProgressAndLeavesTheDownloads) {
    const auto file = [](const char* path) { return Files::Persistent() + "/" + path; };
    const auto progress = {"gamedb/db_user.dat", "Game1/a.prog", "Game2/TextureGroup/a.tgp",
                           "Game3/TemplateProgress/a.prog", "operalog.txt"};
    for (const char* path : progress) Files::WriteLater(file(path), "mine");
    // A download that isn't the player's own progress; the wipe must spare it.
    Files::Write(file("thumbnail/light/a.png"), "anybody's");
    const std::string preferences = folder + "/preferences.json";
    Files::Write(preferences, "torn");
    // The first opening meets the torn file, the second a good one, and both save, so that the
    // wipe also has to find whatever was put aside on the way.
    for (int start = 0; start < 2; start++) {
        Preferences::Open(preferences);
        Preferences::SetInt("mine", start);
        Preferences::Save();
        Preferences::Flush();
        Files::FinishWrites();
    }
    // The wipe ends the app when it is done; an empty function lets the test go on to look at the
    // folder.
    EndAtOnce = [] {};
    SAUtil::ClearAllRecordManual();
    EndAtOnce = nullptr;
    for (const char* path : progress) EXPECT_FALSE(Files::Read(file(path))) << path;
    EXPECT_TRUE(Files::Exists(file("thumbnail/light/a.png")));
    EXPECT_EQ(Files::List(folder), std::vector<std::string>()) << "neither the preferences nor a copy";
}

TEST(OldTables, AreReadByTheirMembersNames) {
    // The keys are matched with the members' names at every level, through lists within lists.
    const auto shelf = JsonTo(ParseJson(R"({"Main": [{"MainType": 2, "MainItem": [{"PicList": [4, 5]}]}]})"),
                              OldTables::Discovery{});
    EXPECT_EQ(shelf.Main.at(0).MainType, 2);
    EXPECT_EQ(shelf.Main.at(0).MainItem.at(0).PicList, (std::vector{4, 5}));
}
