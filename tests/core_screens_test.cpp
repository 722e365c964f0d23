/*
 * Checks what the game's own components do on screen, and the date and reward helpers beside them.
 * Scenes are built from text, frames are run, and nodes are then looked up by name and compared.
 * The screen size is set before a list is shown or an element is built, as rows and places depend
 * on it. It outlives a test, so TearDown puts it back.
 */
#include "engine/draw/register.h"
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/scene/screen.h"
#include "engine/ui/list_view.h"
#include "engine/ui/register.h"
#include "game/core/dates.h"
#include "game/core/list_cell.h"
#include "game/core/list_line.h"
#include "game/core/register.h"
#include "game/core/sa_util.h"
#include "game/core/tutor_mgr.h"
#include "level_fixture.h"

namespace {

// Tests write their templates into folder, so the built-in folder is pointed there once the base
// SetUp has run.
class CoreScreens : public LevelTest {
protected:
    void SetUp() override {
        RegisterDraw();
        RegisterUi();
        RegisterCore();
        LevelTest::SetUp();
        BuiltIn::SetFolder(folder);
    }
    void TearDown() override {
        Screen::SetPixels({1440, 2560});
        LevelTest::TearDown();
    }
};

// A cell gives its node the name of its item, so that Stage::Find("d") tells whether item d is
// shown.
class NamedCell : public ListCell {
public:
    void Init(const ItemPtr& data, MyScrollView&) override { node->name = data->name; }
};

// Titles ("T") and items in rows of three, on tablets of four.
class NamedList : public MyScrollView {
public:
    // A T gets type 1 and starts the count again: in "abcdTefgh" d has the dataGroupIndex 3, T 0,
    // e 0 and h 3.
    void Show(const std::string& letters) {
        std::vector<ItemPtr> items;
        int place = 0;
        for (const char letter : letters) {
            items.push_back(std::make_shared<ItemData>());
            items.back()->name = letter;
            items.back()->type = letter == 'T';
            items.back()->dataGroupIndex = letter == 'T' ? (place = 0) : place++;
        }
        InitListView(items, {{0, {"Items", 3, 4}}, {1, {"Items", 1, 1}}});
    }
    std::string Rows() const {
        std::string rows;
        for (const lineData& line : Lines()) {
            for (const ItemPtr& item : line.datas) rows += item->name;
            rows += " ";
        }
        return rows;
    }

private:
    void InitData() override {}
};

}  // namespace

TEST_F(CoreScreens, ItemsStandInRowsOfTheirKind) {
    Components::Add<NamedCell, NamedList>();
    Files::Write(folder + "/templates/Cell.scene", "Cell size=100,100\n  + NamedCell\n");
    Files::Write(folder + "/templates/Items.scene",
                 "Row size=0,100\n"
                 "  + ListLine cellParent=Cells cellPrefeb=Cell phoneItemCountPerRow=3 padItemCountPerRow=4\n"
                 "      PhoneBaseSize=100,100 PadBaseSize=100,100\n"
                 "  Cells anchor=stretch\n    + LayoutGroup\n");
    Build("List size=400,1000\n  + ListView\n  + NamedList collections=.\n");
    NamedList& list = *Stage::Find("List")->Get<NamedList>();
    list.Show("abcdTefgh");
    EXPECT_EQ(list.Rows(), "abc d T efg h ");
    Frame();
    EXPECT_TRUE(Stage::Find("d") && Stage::Find("h") && Stage::Find("T"));
    EXPECT_EQ(Stage::Find("List")->Get<ListView>()->ShownRow(0)->Size().y, 130);

    list.Show("xy");  // fewer items in a row that showed three
    Frame();
    EXPECT_TRUE(Stage::Find("x") && Stage::Find("y"));
    // c had stood in the third cell of the first row, which has only two items now.
    EXPECT_FALSE(Stage::Find("c"));
    EXPECT_EQ(Errors(), 0);

    // 3:4, the shape of a tablet, so rows take four.
    Screen::SetPixels({1536, 2048});
    list.Show("abcdTefgh");
    EXPECT_EQ(list.Rows(), "abcd T efgh ");
}

TEST_F(CoreScreens, ElementsFitOtherShapes) {
    // Each thing starts at 0,100 with scale 1. The scale of 0.8 fits the shapes: 720/1600 is 0.45,
    // 1440/2560 is 0.5625, and 0.45/0.5625 is 0.8. UIIconIpadAdapt moves an icon by 240 when the
    // width is 0.75 of the height, by 180 at about 0.69 and not at all at 0.625.
    struct {
        Vec2 screen;
        const char* adapt;
        Vec2 place, scale;
    } const cases[] = {
        {{1080, 1920}, "UIScaleAdapt isUpPos=yes", {0, -100}, {1, 1}},
        {{720, 1600}, "UIScaleAdapt isOnlyScaleWidth=yes", {0, 100}, {0.8f, 1}},
        {{720, 1600}, "UIButtonPosAdapt", {0, 120}, {1, 1}},
        {{1536, 2048}, "UIIconIpadAdapt", {240, 100}, {1, 1}},
        {{1640, 2360}, "UIIconIpadAdapt", {180, 100}, {1, 1}},
        {{1200, 1920}, "UIIconIpadAdapt", {0, 100}, {1, 1}},
    };
    for (const auto& element : cases) {
        Screen::SetPixels(element.screen);
        Build(std::string("Thing pos=0,100 size=200,200\n  + ") + element.adapt + "\n");
        Frame();
        const Ref<Node> thing = Stage::Find("Thing");
        EXPECT_NEAR(thing->AnchoredPosition().x, element.place.x, 0.1) << element.adapt;
        EXPECT_NEAR(thing->AnchoredPosition().y, element.place.y, 0.1) << element.adapt;
        EXPECT_NEAR(thing->Scale().x, element.scale.x, 0.001) << element.adapt;
        EXPECT_NEAR(thing->Scale().y, element.scale.y, 0.001) << element.adapt;
    }
}

TEST_F(CoreScreens, GuidesTellEachOtherHowFarTheyGot) {
    Build(
        "Guide anchor=stretch\n"
        "  + TutorMgr dark=Dark tutorShowArea=Window hand=Hand tips=Tips tipTxt=Words coinTutorTips=Note\n"
        "      coinTutorText=Free arrow=Arrow block=Block\n"
        "  Dark anchor=stretch\n    + TeachRect\n"
        "  Window\n    + Image\n  Hand\n"
        "  Tips size=800,200\n    Words\n      + Text\n"
        "  Note\n    Free\n      + Text\n    Arrow\n"
        "  Block active=no\n");
    TutorMgr& guide = TutorMgr::Get();
    EXPECT_FALSE(guide.node->IsActive());
    guide.Show({.pos = {-6, 2}, .size = {200, 100}, .tipsIndex = 3});
    EXPECT_EQ(Stage::Find("Words")->Get<Text>()->GetText(), "可以点击旅行背包查看旅行任务");
    EXPECT_EQ(Stage::Find("Tips")->LocalPosition().x, -300);  // held on the screen
    // Block is there for the first moments and gives way to the hand within 0.3 seconds.
    EXPECT_TRUE(Stage::Find("Block"));
    Pass(0.3);
    EXPECT_TRUE(Stage::Find("Hand") && !Stage::Find("Block"));
    EXPECT_FALSE(Stage::Find("Note"));

    // Hide leaves the tipsIndex of the closed guide in currentTutorIndex, where the next Show
    // finds it.
    guide.Hide();
    EXPECT_EQ(guide.currentTutorIndex, 3);
    guide.currentTutorIndex = TutorMgr::storyTabShown;  // the next one follows at once
    guide.Show({.pos = {0, 0}, .size = {200, 100}});
    Pass(0.02);
    // After storyTabShown, Block is gone within 0.02 seconds. The mark is gone too, so it can't
    // count for a later guide.
    EXPECT_FALSE(Stage::Find("Block"));
    EXPECT_EQ(guide.currentTutorIndex, -1);
    guide.node->Destroy();
}

TEST_F(CoreScreens, DaysAndHoursAreCountedByTheCalendar) {
    const DateTime now = Clock::Now();
    // Whole days times 86400 is midnight, and a second less is 23:59:59 of the day before. However
    // few hours ago that was, it counts as one day; dates to come are negative.
    const DateTime lastNight = Dates::FromSeconds(Dates::Days(now) * 86400 - 1);
    EXPECT_EQ(SAUtil::DaysToTargetDate(Dates::ToText(lastNight)), 1);
    EXPECT_EQ(SAUtil::DaysToTargetDate(Dates::ToText(Dates::AddSeconds(now, 3 * 86400))), -3);
    EXPECT_EQ(SAUtil::AddDays(-1, "2021-03-01 08:00:00"), "2021-02-28 08:00:00");
    EXPECT_TRUE(SAUtil::DaysToFirstLoginDate("2021-03-01 08:00:00"));
    // An ltv0_Time 28 days earlier turns the answer for the same date from true to false.
    Preferences::SetString("ltv0_Time", "2021-02-01 08:00:00");
    EXPECT_FALSE(SAUtil::DaysToFirstLoginDate("2021-03-01 08:00:00"));
    // Fractions are cut off, not rounded, and hours run on past 24: 90000 / 3600 is 25.
    for (const auto& [seconds, text] :
         {std::pair{0.f, "00:00:00"}, {59.9f, "00:00:59"}, {3725.f, "01:02:05"}, {90000.f, "25:00:00"}})
        EXPECT_EQ(SAUtil::FormatTime(seconds), text);
    EXPECT_EQ(SAUtil::getRewardId("north"), 2004);
    EXPECT_EQ(SAUtil::getRewardId("Coin"), 0);
}
