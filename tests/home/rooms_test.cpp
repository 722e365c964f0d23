/*
 * Checks the rooms page of the home screen: the stars it asks for, its buttons and the guides that
 * lead through it. Open sets the stars and builds the home screen, and Visit taps the tab and
 * waits for the change of page. The guides share state between TutorMgr, Guide and HomeController,
 * so the tests look at flags such as homeMapMoves beside what is on the screen. Steps of a guide
 * build on each other and have to be taken in order.
 */
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/homescene/garden/garden_levels.h"
#include "game/homescene/rooms/room_manager.h"
#include "tests/support/home_fixture.h"

namespace {

class HomeRooms : public HomeTest {
protected:
    // The home screen with rooms that want 15 stars, and a garden that wants 20.
    void Open(int stars) {
        MyDataSourceMgr::LoadGardenLevelDataJson(
            R"({"1": {"needStar": 20, "produceInterval": 60, "produceValue": 5, "produceLimit": 0}})");
        // The stars have to be set before the home screen is built.
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
        OpenHome();
    }
    void Visit() {
        Tap("RoomTab/Face");
        Pass(0.6);
    }
    static HomeController& Home() { return *HomeController::Instance; }
};

}  // namespace

TEST_F(HomeRooms, TheyWantStarsFirstAndBringTheirOwnButtons) {
    Open(12);
    Tap("RoomTab/Face");
    // Rooms want 15 and there are 12, so the tip asks for 3 more.
    EXPECT_EQ(TextOf("RoomTip"), "再得3颗星星就能打开啦");
    Pass(1.1);
    EXPECT_FALSE(Shows("RoomTip") || Shows("Map") || Shows("CoinCounter"));

    // Set without opening home again: the tab has to look at the stars when it is tapped.
    Board().allStarCount = 15;
    Visit();
    EXPECT_TRUE(Shows("Map") && Shows("CoinCounter") && Shows("CouponCounter"));
    EXPECT_FALSE(Shows("Awning") || Shows("Settings") || Shows("FindList") || Shows("Roles"));
    Tap("Furniture");
    Pass(0.4);
    Tap("FurnitureList/Panel/Close");
    Pass(0.2);

    Tap("FindTab/Face");
    Pass(0.4);
    EXPECT_TRUE(Shows("Awning") && Shows("Settings"));
    EXPECT_FALSE(Shows("Map") || Shows("RightGroup"));
    Visit();
    // The second visit finds the garden already made.
    EXPECT_EQ(Logged("INIT GARDEN"), 1);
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
    // The count alone changes nothing on the screen; this call brings the dots up to date. Once
    // folded, the dot has to move to the button that unfolds.
    Home().CheckDecorateRedDot();
    Tap("Fold");
    Pass(0.6);
    EXPECT_TRUE(Shows("Unfold/redDot"));
    // No Visit this time: home itself returns to the rooms and keeps the buttons folded.
    Open(15);
    EXPECT_TRUE(Shows("Map") && Shows("Unfold") && !Shows("Fold"));
}

TEST_F(HomeRooms, GuidesLeadFromTheBedToTheGardenAndItsCan) {
    Board().guide_FirsthomeSwitch = 1;
    MyDataSourceMgr::LoadDecorateJson(R"({"room1": {"bed": [{"name": "bed1", "lockType": 1, "sprite": "bed1",
        "starCount": 99, "description": "", "category": "bed", "Designated_Level_ID": "", "Suit_ID": "1",
        "Level_show_index": 0, "coinNum": 0, "couponNum": 0, "pos_x": 0, "pos_y": 0, "width": 432, "height": 376}]}})");
    // Twenty stars are enough for both the rooms and the garden, so one guide can follow the
    // other.
    Open(20);
    Visit();
    EXPECT_EQ(TextOf("Note"), "有新的家具可以使用啦~");
    // The map is held still during a guide, since the frame around its goal wouldn't move along.
    EXPECT_TRUE(Home().isDecorateTutor && !Guide::homeMapMoves && Preferences::Has("FirstDecorateTutor"));

    TutorMgr::Get().Hide();
    Home().setTutorRect();
    Pass(0.2);
    EXPECT_EQ(TextOf("OpenGarden"), "点一点木牌，打开小花园");
    Tap("SignBoard");
    Pass(1.3);
    EXPECT_TRUE(Shows("Guides/Water") && !Shows("OpenGarden") && HomeController::isInTutorial);
    // Ending the last step has to let the map go, or the player couldn't move it any more.
    Home().HideWaterCanTip();
    EXPECT_TRUE(Guide::homeMapMoves && !Shows("TutorialGroup"));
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
        // The last child lies on top of the others, so this is what a tap anywhere would hit.
        const Ref<Node> front = guide.node->Child(guide.node->ChildCount() - 1);
        ASSERT_TRUE(front->IsActive());
        front->Get<Button>()->Press();
    };
    TutorMgr::showPackTutor = [] { Log::Write("on to the backpack"); };
    // What follows depends on the text: 2 hands over to the backpack's guide, 10 closes the guide,
    // and 12 moves it on to travelDone.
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
    // The drag ends near y 500, which is 100 below the goal at 600. By 2.95 seconds the hand is
    // back at its start beside the window.
    Pass(2.65);
    EXPECT_NEAR(Stage::Find("TutorMgr/Hand")->LocalPosition().y, 500, 5);
    Pass(0.3);
    EXPECT_EQ(Stage::Find("TutorMgr/Hand")->LocalPosition(), (Vec2{70, -50}));
}
