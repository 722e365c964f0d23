#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_map.h"
#include "tests/support/home_fixture.h"

namespace {

// Stand-ins for what lives on the page.
struct TestGarden : HomeGarden {
    bool beeFlies = false;
    void InitCoinProduction() override { Log::Write("coins grow"); }
    void InitGarden() override {}
    void PlayBeeTween() override { beeFlies = true; }
    void PauseBeeTween() override { beeFlies = false; }
    void ResetScaleAndPos() override {}
    void SetLevelTextAnimState(bool) override {}
};

class HomeRooms : public HomeTest {
protected:
    // The home screen with rooms that want 15 stars, and a garden that wants 20.
    void Open(int stars) {
        CurrencyMgr::LoadUpgradCostsInfo({20});
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
        OpenHome([this] {
            const Ref<Node> home = Stage::Find("Home");
            garden = home->Add<TestGarden>();
            const Ref<Node> map = Stage::Find("World/Garden", true);
            garden->huapaiObj = garden->huapaiSign = Home().gardenTutorRect = Node::Make("Sign", map);
            SetField("waterCanTutorRect", Node::Make("Can", map));
        });
    }
    void TearDown() override {
        CurrencyMgr::LoadUpgradCostsInfo({});
        HomeTest::TearDown();
    }
    static void SetField(const char* name, Ref<Node> target) {
        Fields fields;
        for (const auto& guide : Stage::Find("Guides")->Components()) guide->DescribeFields(fields);
        *static_cast<Ref<Node>*>(fields.Find(name)->place) = target;
    }
    void Visit() {
        Tap("RoomTab/Face");
        Pass(0.6);
    }
    static HomeController& Home() { return *HomeController::Instance; }

    Ref<TestGarden> garden;
};

}  // namespace

TEST_F(HomeRooms, TheyWantStarsFirstAndBringTheirOwnButtons) {
    Open(12);
    Tap("RoomTab/Face");
    EXPECT_EQ(TextOf("RoomTip"), "再得3颗星星就能打开啦");
    Pass(1.1);
    EXPECT_FALSE(Shows("RoomTip") || Shows("Map") || Shows("CoinCounter"));

    Board().allStarCount = 15;
    Visit();
    EXPECT_TRUE(Shows("Map") && Shows("CoinCounter") && Shows("CouponCounter") && garden->beeFlies);
    EXPECT_FALSE(Shows("Awning") || Shows("Settings") || Shows("FindList") || Shows("Roles"));
    Tap("Furniture");
    Pass(0.4);
    Tap("FurnitureList/Panel/Close");
    Pass(0.2);

    Tap("FindTab/Face");
    Pass(0.4);
    EXPECT_TRUE(Shows("Awning") && Shows("Settings"));
    EXPECT_FALSE(Shows("Map") || Shows("RightGroup") || garden->beeFlies);
    Visit();
    EXPECT_EQ(Logged("coins grow"), 1);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeRooms, FoldedButtonsKeepTheirNewsAndStayFolded) {
    Open(15);
    Visit();
    Tap("Fold");
    Pass(0.6);
    EXPECT_FALSE(Shows("Furniture") || Shows("Unfold/redDot"));  // the lottery's dot doesn't count without it
    Tap("Unfold");
    Pass(0.4);
    Home().decorateNoneUseCount = 1;
    Home().CheckDecorateRedDot();
    Tap("Fold");
    Pass(0.6);
    EXPECT_TRUE(Shows("Unfold/redDot"));
    Open(15);
    EXPECT_TRUE(Shows("Map") && Shows("Unfold") && !Shows("Fold"));
}

TEST_F(HomeRooms, GuidesLeadFromTheBedToTheGardenAndItsCan) {
    Board().guide_FirsthomeSwitch = 1;
    Open(20);
    Visit();
    EXPECT_EQ(TextOf("Note"), "有新的家具可以使用啦~");
    EXPECT_TRUE(Home().isDecorateTutor && !Panels::homeMapMoves && Preferences::Has("FirstDecorateTutor"));

    TutorMgr::Get().Hide();
    Home().setTutorRect();
    Pass(0.2);
    EXPECT_EQ(TextOf("OpenGarden"), "点一点木牌，打开小花园");
    garden->gardenLevel = 1;
    Home().HideGardenTutor();
    Pass(1.3);
    EXPECT_TRUE(Shows("Water") && !Shows("OpenGarden") && HomeController::isInTutorial);
    Home().HideWaterCanTip();
    EXPECT_TRUE(Panels::homeMapMoves && !Shows("TutorialGroup"));
    Tap("FindTab/Face");
    EXPECT_EQ(Board().curGameIndex, 1);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeRooms, ATextThatFillsTheScreenGoesOnWithATapAnywhere) {
    Open(0);
    TutorMgr& guide = TutorMgr::Get();
    const auto readAndTap = [&](int text) {
        guide.Show({.pos = {}, .size = {}, .tipsIndex = text, .fullScreen = true});
        Pass(1);
        const Ref<Node> front = guide.node->Child(guide.node->ChildCount() - 1);
        ASSERT_TRUE(front->IsActive());
        front->Get<Button>()->Press();
    };
    TutorMgr::showPackTutor = [] { Log::Write("on to the backpack"); };
    readAndTap(2);
    EXPECT_EQ(Logged("on to the backpack"), 1);
    readAndTap(10);
    EXPECT_FALSE(guide.show);
    readAndTap(12);
    EXPECT_EQ(guide.currentTutorIndex, TutorMgr::travelDone);

    // The hand drags from beside the window to beside its goal, and begins again.
    const Ref<Node> goal = Node::Make("Goal");
    goal->SetLocalPosition({0, 600});
    guide.Show({.pos = {0, 0}, .size = {200, 200}, .dragTarget = goal});
    Pass(2.65);
    EXPECT_NEAR(Stage::Find("TutorMgr/Hand")->LocalPosition().y, 500, 5);
    Pass(0.3);
    EXPECT_EQ(Stage::Find("TutorMgr/Hand")->LocalPosition(), (Vec2{70, -50}));
}
