/*
 * Checks where shared counts are read from and written to: the account's record, the device's
 * preferences, or the lists of finished levels. The first test drives a table of getters and
 * setters through three login states, which LoginState's two flags select. The later ones follow
 * level lists, props, coins and coupons, usually by planting a value in a preference or board
 * field and then asking the public functions, and end with random draws and prop events. Record(),
 * ScenePath::Instance and the preferences are shared state, so the planting has to come before the
 * call under test.
 */
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "tests/support/core_fixture.h"

namespace Data = GameDataManager;

// Where each shared count is written to and read from, by login. The record begins with 5, the device with 3,
// and each mode's list has one finished level.
TEST_F(CoreTest, EveryCountHasItsHome) {
    // The numbers are also the values planted in each place, so what a getter returns names the
    // place it read. The setters write 7, which is none of them.
    enum Home { Lists = 1, Device = 3, Account = 5 };
    struct Case {
        const char* key;
        Saved<int> UserInfo::* field;
        std::function<int(bool isLogin)> get;
        std::function<void()> setTo7;
        // The expected home while logged in, without and with isUseLocal.
        Home loggedIn, keptDevice;  // logged out it is always the device
        bool asksForLogin;          // its getter can be told to read the device
        // Set where the setter writes the record even while logged out; the other setters must
        // leave its 5 alone then.
        bool alwaysWritesRecord;
    };
    ScenePath& board = *ScenePath::Instance;
    // Fits getters without a parameter into the table; the flag is dropped, so such a row must
    // give the same answer for true and false.
    const auto plain = [](int (*get)()) { return [=](bool) { return get(); }; };
    // These setters take no value but save what the board's count holds, so the count has to be
    // assigned before the save.
    const auto fromBoard = [&](int ScenePath::* count, void (*save)()) {
        return [=, &board] { board.*count = 7, save(); };
    };
    // Flags left out at the end of a row are false. CoinCount reaches 7 by a difference, because
    // AddCoin adds: from 5 it gives 2, from 3 it gives 4.
    const std::vector<Case> cases = {
        {"TotalSeekPropertyNum", &UserInfo::Magnifier, Data::GetTotalSeekPropertyNum,
         [] { Data::SetTotalSeekPropertyNum(7); }, Account, Account, true},
        {"ScanNum", &UserInfo::Scan, Data::getScanBtnNum, [] { Data::setScanBtnNum(7); }, Account, Account,
         true, true},
        {"allStar", &UserInfo::star, plain(Data::getAllStarCount),
         fromBoard(&ScenePath::allStarCount, Data::SetAllStarCount), Device, Device},
        {"game1PlayedLevel", &UserInfo::game1Count, Data::getGame1FinishCount,
         fromBoard(&ScenePath::game1FinishCount, Data::setGame1FinishCount), Account, Lists, true},
        {"game2PlayedLevel", &UserInfo::game2Count, Data::getGame2FinishCount,
         fromBoard(&ScenePath::game2FinishCount, Data::setGame2FinishCount), Account, Lists, true},
        {"game3PlayedLevel", &UserInfo::game3Count, Data::getGame3FinishCount,
         fromBoard(&ScenePath::game3FinishCount, Data::setGame3FinishCount), Account, Lists, true},
        {"game4PlayedLevel", &UserInfo::game4Count, Data::getGame4FinishCount,
         fromBoard(&ScenePath::game4FinishCount, Data::setGame4FinishCount), Account, Lists, true},
        {"game9PlayedLevel", &UserInfo::game9Count, Data::getGame9FinishCount,
         fromBoard(&ScenePath::game9FinishCount, Data::setGame9FinishCount), Account, Lists, true},
        {"addedLevel", &UserInfo::AcquireCount, Data::addedLevel,
         fromBoard(&ScenePath::acquireLevelCount, Data::setAddedLevel), Account, Lists, true},
        {"garden_level", &UserInfo::gardenLevel, plain(Data::getGardenLevel), [] { Data::setGardenLevel(7); },
         Account, Account},
        {"SnowManCount", &UserInfo::snowmancount, plain(Data::getSnowManCount),
         [] { Data::setSnowManCount(7); }, Device, Device, false, true},
        {"CoinCount", &UserInfo::coin, plain(CurrencyMgr::getCoin),
         [] { CurrencyMgr::AddCoin(7 - CurrencyMgr::getCoin()); }, Account, Account},
        {"CouponCount", &UserInfo::coupon, plain(CurrencyMgr::getCoupon), [] { CurrencyMgr::SetCoupon(7); },
         Device, Device},
    };
    // Two levels a mode, of which only the first gets stars below. A getter that counted the whole
    // list would answer 2 instead of 1.
    LevelLists::game1FreeList = Levels({"g1-a", "g1-b"});
    LevelLists::game2FreeList = Levels({"g2-a", "g2-b"});
    LevelLists::game3FreeList = Levels({"g3-a", "g3-b"});
    LevelLists::game4FreeList = Game4DataManager::chapterLevels = Levels({"g4-a", "g4-b"});
    LevelLists::game9List = Levels({"a", "b"});
    LevelLists::game1HasUpdateList = Levels({"g1-b"});
    // The ninth mode's level is called "a" in its list, but its stars are kept under a longer
    // name.
    for (const char* level : {"g1-a", "g2-a", "g3-a", "g4-a", "g9_starNum_a"})
        DB::UpdateHistoryStarsInfo(level, 2);
    DB::inst->saveHistory(false);

    // Logged out with the device kept is left out, as the choice of home below would then take the
    // keptDevice column.
    for (const auto& [loggedIn, keptDevice] : {std::pair{false, false}, {true, false}, {true, true}})
        for (const Case& it : cases) {
            SCOPED_TRACE(testing::Message()
                         << it.key << ", logged in " << loggedIn << ", device kept " << keptDevice);
            LoginState::isLogin = loggedIn;
            LoginState::isUseLocal = keptDevice;
            // Both stores are planted anew for each row and state, since setTo7 has left 7 in
            // them.
            Record().*it.field = Account;
            Preferences::SetInt(it.key, Device);
            // Keeping the device outweighs the login. For game1PlayedLevel the three states give 3
            // from the device, 5 from the record and 1 from the lists.
            const Home home = keptDevice ? it.keptDevice : loggedIn ? it.loggedIn : Device;
            EXPECT_EQ(it.get(true), home);
            // False only turns away a getter that would have read the record. ScanNum while logged
            // in gives 5 for true and 3 for false, but game1PlayedLevel with the device kept gives
            // 1 both times.
            EXPECT_EQ(it.get(false), home == Account && it.asksForLogin ? Device : home);
            it.setTo7();
            EXPECT_EQ(Preferences::GetInt(it.key), 7);
            // The device has been written in every state; the record follows only while logged in,
            // or where the row says so.
            EXPECT_EQ((Record().*it.field).Get(), loggedIn || it.alwaysWritesRecord ? 7 : Account);
        }
}

TEST_F(CoreTest, ListsOfLevelsGrowLoggedInAndOut) {
    const struct {
        void (*set)(const std::string&, bool);
        std::string (*get)();
        // References, so that the loop changes the real board and record and sees what the setters
        // do to them.
        std::string& onBoard;
        Saved<std::string>& inRecord;
    } lists[] = {{Data::setRewardLevel, Data::getRewardLevel, ScenePath::Instance->SpecialLevelInfo,
                  Record().SpecialLevelInfo},
                 {Data::setDailyLevel, Data::getDailyLevel, ScenePath::Instance->DailyUpdateLevel,
                  Record().DayLevelInfo}};
    for (const auto& list : lists) {
        list.onBoard = "a";
        list.set("b", true);
        EXPECT_EQ(list.get(), "a|b");
        EXPECT_EQ(list.inRecord.Get(), "");

        LoginState::isLogin = true;
        // While logged in the new entry goes to the record's list, and the board's copy stays as
        // it was.
        list.inRecord = "a|b";
        list.set("c", true);
        EXPECT_EQ(list.inRecord.Get(), "a|b|c");
        EXPECT_EQ(list.onBoard, "a|b");

        LoginState::isLogin = false;
        // The entry added under the login isn't lost after logging out: "c" is there, though the
        // board still read "a|b" just before this call.
        list.set("d", true);
        EXPECT_EQ(list.get(), "a|b|c|d");
    }
}

TEST_F(CoreTest, PropsAreGivenAndSpentWithinTheirLimits) {
    struct Listener : Object {
        std::vector<int> told;
        void Hear(int count) { told.push_back(count); }
    } listener;
    Data::OnSeekPropertyNumChanged.Add(&listener, &Listener::Hear);

    // 995 and 10 would make 1005, but the count stops at 999. The refused spending tells the
    // listener nothing and isn't counted as consumed either.
    Preferences::SetInt("TotalSeekPropertyNum", 995);
    Data::GetSeekProperty(10);
    Data::ConsumeSeekProperty(1000);  // more than there are: nothing happens
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(listener.told, (std::vector{999, 998}));
    EXPECT_EQ(ScenePath::Instance->consumedSeekPropNumPerTemplate, 1);

    // The unlimited number stands apart from the limit of 999: neither adding nor spending changes
    // it.
    Data::setScanBtnNum(Data::unlimitedProps);
    Data::setScanBtnNum(Data::getScanBtnNum(true) + 3);
    EXPECT_EQ(Data::getScanBtnNum(true), Data::unlimitedProps);
    Preferences::SetInt("TotalSeekPropertyNum", Data::unlimitedProps);
    Data::GetSeekProperty(5);
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(Data::GetTotalSeekPropertyNum(), Data::unlimitedProps);

    // In this state the count reads as a fixed 99, and nothing is stored. Both calls therefore
    // reckon from 99: 99 + 5 tells 104, and 99 - 1 tells 98, not 103.
    listener.told.clear();
    ScenePath::Instance->allAdsEnableState = false;
    Data::GetSeekProperty(5);
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(listener.told, (std::vector{104, 98}));
    EXPECT_EQ(Data::GetTotalSeekPropertyNum(), 99);
    EXPECT_EQ(Preferences::GetInt("TotalSeekPropertyNum"), Data::unlimitedProps)
        << "free props touch nothing";
    // The event belongs to a namespace and outlives this test, while the listener is a local
    // object.
    Data::OnSeekPropertyNumChanged.Clear();

    // The argument is a change, not a new count. Taking one from nothing is refused and doesn't
    // even create the entry; 2 and then -1 leave 1.
    EXPECT_FALSE(Data::setCandleCount(-1));
    EXPECT_FALSE(Preferences::Has("candleCount"));
    EXPECT_TRUE(Data::setCandleCount(2) && Data::setCandleCount(-1));
    EXPECT_EQ(Data::getCandleCount(), 1);
}

TEST_F(CoreTest, UnlockedLevelsAreListedWhole) {
    // "t1" is the beginning of "t12", so a search for mere text in the joined list would wrongly
    // find it.
    Data::SetTemplateUnlockState("t12", true);
    Data::SetTemplateUnlockState("t3", true);
    EXPECT_EQ(Data::getRewardLevel(), "t12|t3");
    EXPECT_TRUE(Data::GetTemplateUnlockState("t12", false));
    EXPECT_FALSE(Data::GetTemplateUnlockState("t1", false));
    EXPECT_EQ(Data::addedLevel(), 2);

    Preferences::SetString("Game1HasUpdateList", JigSawDataSet{"", Levels({"a", "b"})}.ToText());
    EXPECT_EQ(Data::getDailyLevel(), "a|b");
}

TEST_F(CoreTest, CoinsFromAccountAndDeviceAreMergedOnce) {
    struct {
        // The result is the larger of the device's coins and the account's with the pending ones:
        // 300 + 100 stays below 500, while 450 + 100 gives 550.
        int local, account, pending, expected;
    } cases[] = {{500, 300, 100, 500}, {500, 450, 100, 550}, {0, 0, 0, 0}};
    for (const auto& it : cases) {
        Preferences::SetInt("CoinCount", it.local);
        Preferences::SetInt("tempAddedCoin", it.pending);
        EXPECT_EQ(Data::getCoin(it.account), it.expected);
        EXPECT_EQ(Preferences::GetInt("CoinCount"), it.expected);
        // The pending coins are part of the result now; left standing, they would be added again
        // at the next merge.
        EXPECT_EQ(Data::getAddTempAddedCoin(), 0);
    }
}

TEST_F(CoreTest, NobodySpendsWhatTheyHaveNot) {
    CurrencyMgr::DirectAddCoin(49);
    EXPECT_FALSE(CurrencyMgr::CostCoin(50));
    EXPECT_FALSE(CurrencyMgr::missionCost(1, 50));
    EXPECT_TRUE(CurrencyMgr::CostCoin(49));
    EXPECT_EQ(CurrencyMgr::getCoin(), 0);
    CurrencyMgr::addCoupon(2);
    EXPECT_FALSE(CurrencyMgr::CostCoupon(3));
    EXPECT_EQ(CurrencyMgr::getCoupon(), 2);

    // Entry n - 1 is the total needed for level n. Level 0 needs nothing, and a level past the end
    // needs 10000. With 60 stars level 3 is just reached, as an equal number is enough.
    CurrencyMgr::LoadUpgradCostsInfo({10, 30, 60, 100, 150});
    ScenePath::Instance->allStarCount = 60;
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(0), 0);
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(5), 150);
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(6), 10000);
    EXPECT_TRUE(CurrencyMgr::canUprageGardaen(3));
    EXPECT_FALSE(CurrencyMgr::canUprageGardaen(4) || CurrencyMgr::canUprageGardaen(6));
}

TEST_F(CoreTest, DrawsAndShuffles) {
    // Repeated because the results are random. Each order must hold all numbers from 0 to 5 with
    // none in its own place, and a weight of 0 must never be drawn.
    for (int round = 0; round < 50; round++) {
        const auto order = Data::CreatRandomIntSequence(6);
        auto sorted = order;
        std::sort(sorted.begin(), sorted.end());
        EXPECT_EQ(sorted, (std::vector{0, 1, 2, 3, 4, 5}));
        for (int i = 0; i < 6; i++) EXPECT_NE(order[static_cast<size_t>(i)], i);
        EXPECT_EQ(Data::CalcRandomWeightFromArray({0, 100, 0}), 1);
    }
    // With two numbers only one order leaves neither in its place.
    EXPECT_EQ(Data::CreatRandomIntSequence(2), (std::vector{1, 0}));
    EXPECT_TRUE(Data::CreatRandomIntSequence(-1).empty());
    EXPECT_THROW(Data::CalcRandomWeightFromArray({}), std::invalid_argument);
}

TEST_F(CoreTest, PropsByKindStayApartAndTellOnlyRealChanges) {
    using namespace GameDataManager;
    std::vector<std::pair<PropType, int>> told;
    const Ref<Node> listener = Node::Make("Listener");
    OnPropNumChangedEvent.Add(listener.Get(),
                              [&](PropType type, int count) { told.emplace_back(type, count); });
    using enum PropType;
    // Seek is cut to 999 at the top and 0 at the bottom. Spending 3 of 2 timers is refused and
    // tells nobody, so five calls make four entries.
    GetProperty(Timer, 2);
    GetProperty(Seek, 1500);
    ConsumeProperty(Timer, 3);
    ConsumeProperty(Timer, 1);
    GetProperty(Seek, -2000);
    EXPECT_EQ(told, (decltype(told){{Timer, 2}, {Seek, 999}, {Timer, 1}, {Seek, 0}}));
    EXPECT_EQ(Preferences::GetInt("TotalTimerPropertyNum"), 1);
}
