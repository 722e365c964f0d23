/*
 * Plays the garden of the home scene through its buttons, coins and flights, and compares what is
 * stored with what stands on the stage. A test first writes the stored state with Keep, SetStars
 * or Preferences, then calls Visit to open a scene, and moves time on with Pass, Frame or
 * Clock::SkipBackground. The stored coin count, the Coin nodes and the purse are three views of
 * the same coins and have to agree. Several tests call Visit again in mid-flight, to show that a
 * coin or a reward is neither lost nor paid twice.
 */
#include "app/features.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/button.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/dates.h"
#include "game/homescene/garden/coin.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/fly_path_controller.h"
#include "game/homescene/garden/garden_layout.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "tests/support/home_fixture.h"

namespace {

constexpr int kDay = 86400;

// A garden at its first level, past its guides: a coin of 5 a minute, ten at most.
class GardenTest : public HomeTest {
protected:
    void SetUp() override {
        HomeTest::SetUp();
        MyDataSourceMgr::LoadGardenLayout();
        // The first interval is written as text and the others as numbers, so the loader has to
        // take both. Levels 1 and 2 differ in value, so the sum paid tells at which level a coin
        // grew.
        MyDataSourceMgr::LoadGardenLevelDataJson(R"({
            "1": {"id": 1, "needStar": 20, "produceInterval": "60", "produceValue": 5, "produceLimit": 10},
            "2": {"id": 2, "needStar": 30, "produceInterval": 30, "produceValue": 8, "produceLimit": 12},
            "3": {"id": 3, "needStar": 55, "produceInterval": 30, "produceValue": 9, "produceLimit": 12}})");
        for (const char* key : {"FirstDecorateTutor", "garden_level"}) Preferences::SetInt(key, 1);
        Board().GardenTutor = 1;
        Board().allAdsEnableState = false;
        // Just what level 1 needs, and ten short of level 2.
        SetStars(20);
    }
    // SetAllStarCount takes no argument, so the board gets the number first.
    static void SetStars(int stars) {
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
    }
    // Also as after a kill: the scene is new, and nothing was told of its end.
    void Visit() {
        Board().curGameIndex = 1;
        OpenHome();
        Tap("RoomTab/Face");
        GardenMr::Instance->ResetScaleAndPos();
        Pass(0.5);
    }
    // A negative number gives a time still to come, as the case of the clock set back needs.
    static std::string Ago(int seconds) { return Dates::ToText(Dates::AddSeconds(Clock::Now(), -seconds)); }
    // Changes the stored values alone. Coins on the stage follow when the garden is set up again,
    // so this goes before Visit or CoinProduceMgr's Init.
    static void Keep(int coins, const std::string& lastTime) {
        Preferences::SetInt("CurrenCoinCount", coins);
        Preferences::SetString("produceLastTime", lastTime);
    }
    static std::vector<Ref<Coin>> Coins() { return Stage::Scene()->GetAllInChildren<Coin>(); }
    static int Kept() { return Preferences::GetInt("CurrenCoinCount"); }
    // Coins() hands over a list of its own, so a coin may leave the scene while the loop runs. The
    // second afterwards lets the flights end before a test reads the purse.
    void CollectAll() {
        for (const Ref<Coin>& coin : Coins()) coin->OpenUIDialog();
        Pass(1);
    }
    // The wait lets the panel open before its button is tapped. It returns right after the tap, so
    // a caller can time what follows from there.
    void Accept(const char* element) {
        Tap(element);
        Pass(0.4);
        Tap("Take");
    }
};

// Init turns whole intervals into coins and moves the date on by only those: 150 seconds are two
// intervals of 60, so 3 + 2 = 5 coins, and 30 seconds carry over. A garden that is full, a date
// ahead of the clock and a date that can't be read carry nothing over: the date becomes now.
TEST_F(GardenTest, CoinsGrowWhileThePlayerIsAway) {
    const struct {
        const char* what;
        int kept;
        std::string lastTime;
        int coins, secondsCarried;
    } cases[] = {{"less than a minute", 3, Ago(50), 3, 50}, {"the rest carries over", 3, Ago(150), 5, 30},
                 {"two days", 3, Ago(2 * kDay), 10, 0},     {"full", 10, Ago(50), 10, 0},
                 {"a clock set back", 3, Ago(-kDay), 3, 0}, {"no date", 3, "yesterday", 3, 0}};
    // One scene serves all the cases, so each Init also has to replace the coins that the case
    // before left on the stage.
    Visit();
    for (const auto& each : cases) {
        Keep(each.kept, each.lastTime);
        CoinProduceMgr::instance->Init();
        EXPECT_EQ(Kept(), each.coins) << each.what;
        EXPECT_EQ(std::ssize(Coins()), each.coins) << each.what;
        DateTime stored;
        ASSERT_TRUE(Dates::Parse(Preferences::GetString("produceLastTime"), stored)) << each.what;
        EXPECT_NEAR(Dates::Seconds(Clock::Now()) - Dates::Seconds(stored), each.secondsCarried, 1)
            << each.what;
    }
    // The level's limit of ten only stops growth and doesn't cut a higher stored count. The twelve
    // places do.
    Keep(40, Ago(0));
    CoinProduceMgr::instance->Init();
    EXPECT_EQ(Kept(), 12) << "only those that have a place count";
}

// One star short of the first level. Even after time has passed, no date may be stored, or the
// garden would open with coins grown while it was closed.
TEST_F(GardenTest, AClosedGardenShowsAndKeepsNothing) {
    Preferences::SetInt("garden_level", 0);
    SetStars(19);
    Visit();
    Pass(1.5);
    EXPECT_FALSE(Shows("SignBoard") || Shows("Bee") || Shows("Can") || Shows("Plant"));
    EXPECT_FALSE(Preferences::Has("produceLastTime") || Preferences::Has("CurrenCoinCount"));
    EXPECT_EQ(FinishUnlockManager::NextGoal()->itemName, "小花园");
}

TEST_F(GardenTest, ASwipeCollectsEachCoinOnceAndLeavesTheMapAloneAlsoInTheirGuide) {
    Preferences::SetInt("garden_level", 2);
    for (const unsigned held : {0u, Guide::map | Guide::bedstand}) {
        // Both rounds share one purse, so it is emptied for the sum below to hold each time.
        CurrencyMgr::SaveCoin(0);
        Keep(12, Ago(0));
        Visit();
        Pass(1);
        Guide::Begin(nullptr, held);
        const Ref<Node> map = Game5FingerController::instance->targetPivot, garden = GardenMr::Instance->node;
        const Vec2 before = map->AnchoredPosition();
        const auto at = [&](float x) { return Screen::ToPixels(garden->ToCanvas() * Vec2{x, 275}); };
        Input::TouchDown(0, at(-600));
        Frame();
        // Thirty steps to the right and thirty back, a frame after each, so that the finger
        // crosses every coin on its line twice.
        for (const float direction : {1.f, -1.f})
            for (float x = -580; x <= 580; x += 40) {
                Input::TouchMove(0, at(x * direction));
                Frame();
            }
        Input::TouchUp(0);
        Pass(1);
        // Six of the twelve coins lie on this line. Paid twice, they would bring more than 6 * 8 =
        // 48.
        EXPECT_EQ(CurrencyMgr::getCoin(), 6 * 8);
        EXPECT_EQ(Kept(), 6);
        EXPECT_EQ(map->AnchoredPosition(), before);
    }
}

TEST_F(GardenTest, CoinsOutliveATabChangeAndAFlightCutShort) {
    // 125 seconds make two coins and leave 5 seconds over.
    Keep(0, Ago(125));
    Visit();
    Tap("FindTab/Face");  // two are still growing
    // With the 5 seconds left over, this makes one more whole minute, hence three coins below.
    // Growth broken off by the tab change must still end at full size.
    Clock::SkipBackground(60);
    Pass(1.5);
    Tap("RoomTab/Face");
    Pass(1);
    ASSERT_EQ(Coins().size(), 3u);
    for (const Ref<Coin>& coin : Coins()) EXPECT_EQ(coin->node->Scale(), (Vec2{1, 1}));

    // The new scene comes while this coin is in flight. Three coins at 5 give 15 only if it is
    // paid exactly once.
    Coins().front()->OpenUIDialog();
    Pass(0.3);
    Visit();
    CollectAll();
    EXPECT_EQ(CurrencyMgr::getCoin(), 15);
}

TEST_F(GardenTest, TheSignWantsStarsAndGrowsOneLevelATap) {
    Keep(1, Ago(0));
    SetStars(60);
    Visit();
    Tap("SignBoard");
    // Called directly, straight after the tap. 60 stars would also pay for level 3, so a second
    // step would show here.
    GardenMr::Instance->node->Find("SignBoard")->Get<BaseElements>()->OpenUIDialog();
    Pass(2);
    EXPECT_EQ(TextOf("SignBoard/Level"), "Level 2");
    EXPECT_TRUE(Stage::Find("Plant")->Get<Skeleton>()->Playing().starts_with("daisy_flower"));
    CollectAll();
    EXPECT_EQ(CurrencyMgr::getCoin(), 5) << "it keeps the value that it grew with";

    // Level 3 needs 55 stars, so 15 are missing. The tip stays away during a tutorial, and once
    // closed it must also clear isPanelShowing.
    SetStars(40);
    HomeController::isInTutorial = true;
    Tap("SignBoard");
    EXPECT_FALSE(Shows("GardenStarTip"));
    HomeController::isInTutorial = false;
    Tap("SignBoard");
    EXPECT_EQ(TextOf("GardenStarTip/Place/Panel/Missing"), "还差15");
    Pass(0.6);
    Tap("GardenStarTip/Place/Panel/Close");
    Pass(1.1);
    EXPECT_FALSE(Shows("GardenStarTip") || ScenePath::isPanelShowing);
    EXPECT_EQ(GameDataManager::getGardenLevel(), 2);
}

TEST_F(GardenTest, TheCanIsFreeOnceAndThenCountsTheDay) {
    Preferences::SetInt("water_limit", 2);
    Visit();
    // The first pour is free and leaves the day's two untouched, so the number reads 2, 2, 1, and
    // after the third pour none is left.
    for (const char* uses : {"今天还能浇2次", "今天还能浇2次", "今天还能浇1次"}) {
        Tap("Can");
        Pass(0.4);
        EXPECT_EQ(TextOf("Uses"), uses);
        Tap("Take");
        // Long enough for the way out, the pouring and the way back, since the coins come only at
        // the end. The garden is then full, and the can refuses until they are collected.
        Pass(8);
        Tap("Can");
        EXPECT_EQ(TextOf("CanTip"), "花园里的金币都熟啦，先收一收吧");
        CollectAll();
    }
    EXPECT_EQ(CurrencyMgr::getCoin(), 3 * 10 * 5);
    Tap("Can");
    EXPECT_EQ(TextOf("CanTip"), "今天的水用完啦，明天再来吧");
    // A reset time one day back makes the next tap start a new count.
    Preferences::SetString("kettleLastResetTime", Ago(kDay));
    Tap("Can");
    EXPECT_EQ(TextOf("Uses"), "今天还能浇2次");
}

TEST_F(GardenTest, TheCanFliesOutPoursAndBringsItsCoinsWhenItIsBack) {
    Visit();
    const Ref<Node> can = Stage::Find("Garden/Can");
    const Vec2 home = can->AnchoredPosition();
    // Counts from where the last call stopped, at 60 frames a second. The cap of 600 frames makes
    // a missing animation fail its check and not hang the test.
    const auto secondsUntil = [&](const char* animation) {
        int frames = 0;
        for (; frames < 600 && can->GetInChildren<Skeleton>()->Playing() != animation; frames++) Frame();
        return frames / 60.0;
    };
    Accept("Can");
    EXPECT_NEAR(secondsUntil("kettle_slope"), 2, 0.1);
    EXPECT_GT(secondsUntil("kettle_back"), 2);
    // Still nothing while the can turns home: the coins are stored when it is back in its place.
    EXPECT_EQ(Kept(), 0);
    EXPECT_NEAR(secondsUntil("kettle_idle"), 2, 0.1);
    EXPECT_EQ(Kept(), 10);
    EXPECT_EQ(can->AnchoredPosition(), home);
}

TEST_F(GardenTest, TheBeeRaisesOnlyTheCoinsThatLieThere) {
    Preferences::SetInt("beecoin_value", 150);
    Preferences::SetString("beeLastResetTime", Ago(11));
    Keep(2, Ago(0));
    Visit();
    Pass(6);
    const Ref<Node> bee = Stage::Find("Garden/Bee");
    Tap("Garden/Bee");
    const Vec2 paused = bee->AnchoredPosition();
    Pass(4);
    EXPECT_EQ(bee->AnchoredPosition(), paused);
    Tap("BeeDialog/Panel/Close");
    Pass(0.4);
    // The bee may take a moment to set off again, so this waits up to three seconds for the first
    // movement.
    for (int frame = 0; frame < 3 * 60 && bee->AnchoredPosition() == paused; frame++) Frame();
    EXPECT_NE(bee->AnchoredPosition(), paused) << "turned down, it flies on";
    bee->Get<Button>()->Press();
    Pass(0.4);
    Tap("Take");
    Pass(12);
    EXPECT_FALSE(bee->Get<FlyPathController>()->IsFlying()) << "there is nothing left for it to do";

    // One more coin grows after the bee's work. It keeps the plain value of 5, while the two that
    // lay there are worth 150 percent: 7.5, cut to 7.
    Clock::SkipBackground(60);
    Visit();
    EXPECT_EQ(Preferences::GetInt("beeCoinCount"), 2);
    CollectAll();
    EXPECT_EQ(CurrencyMgr::getCoin(), 7 + 7 + 5);
    EXPECT_EQ(Preferences::GetInt("beeCoinCount"), 0);
}

TEST_F(GardenTest, TheBeeIsFreeOnceAndThenWantsAVideo) {
    Board().allAdsEnableState = true;
    // The first round takes the free turn and the second has to ask for the video. Each round sets
    // the reset time back, so that the bee comes again.
    for (const int videos : {0, 1}) {
        Preferences::SetString("beeLastResetTime", Ago(11));
        Keep(2, Ago(0));
        Visit();
        Pass(6);
        Stage::Find("Garden/Bee")->Get<Button>()->Press();
        Pass(0.4);
        Tap("Take");
        EXPECT_EQ(Called("showRewardVideo bee"), videos);
        Pass(2);
        CollectAll();
    }
}

TEST_F(GardenTest, ARewardCutShortIsPaidAtTheNextVisitOnce) {
    RegisterFeatures();
    Preferences::SetInt("kettleFirstFree", 1);
    Preferences::SetString("beeLastResetTime", Ago(11));
    Visit();
    Accept("Can");
    Pass(2);
    // Two seconds after the tap the can has only just arrived, so these ten coins come from the
    // new visit and not from the flight.
    Visit();
    EXPECT_EQ(Kept(), 10);
    EXPECT_EQ(Preferences::GetInt("kettleTodayCount"), 2);

    Pass(6);
    Accept("Garden/Bee");
    Visit();
    CollectAll();
    // The bee's work was cut short at once, yet all ten coins are worth 10, twice the level's 5.
    EXPECT_EQ(CurrencyMgr::getCoin(), 10 * 10);
    // Another visit must not pay the can's coins again.
    Visit();
    EXPECT_EQ(Kept(), 0);
}

// The panel is built by itself, with no visit to the garden before it.
TEST_F(GardenTest, TheNewsOfTheGardenCanBePutAway) {
    Build("GardenTip : Garden/Opened");
    Stage::Find("GardenTip", true)->SetActive(true);
    Pass(0.4);
    Tap("GardenTip/Later");
    Pass(0.3);
    EXPECT_FALSE(Shows("GardenTip"));
}

TEST_F(GardenTest, ACoinWithAStillPictureIsCollectedLikeAnyOther) {
    Keep(1, Ago(0));
    Visit();
    const Ref<Coin> coin = Coins().front();
    // Swaps the moving look for a plain image. Collecting must not depend on which of the two is
    // shown.
    coin->enableImage();
    EXPECT_TRUE(coin->node->Get<Image>()->IsEnabled() && !Shows("Coin/Look"));
    CollectAll();
    EXPECT_EQ(CurrencyMgr::getCoin(), 5);
}

TEST_F(GardenTest, AnotherAccountBringsItsLevelAndNoneOfTheCoins) {
    AccountSections::Set({PlainSections::Garden()});
    Keep(4, Ago(0));
    Visit();
    // All three arrive in the same open scene, so the garden has to close at 0 and open again at
    // 2. Level 9 is past the table's last entry and is still kept as it is, with its flowers and
    // can.
    for (const int level : {9, 0, 2}) {  // the first is from a later version
        const auto account = std::make_shared<UserInfo>();
        account->gardenLevel = level;
        UserInfoMgr::Instance->UpdateUserInfo(account, false);
        Pass(1.2);
        EXPECT_EQ(GardenMr::Instance->gardenLevel, level);
        EXPECT_EQ(Stage::Find("Flowers")->ChildCount(), level == 0 ? 0 : 12);
        EXPECT_EQ(Shows("Can"), level > 0);
        EXPECT_TRUE(Coins().empty() && Kept() == 0);
    }
}

}  // namespace
