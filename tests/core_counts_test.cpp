/*
 * Checks where the game's counts are kept and the rules for changing them. A count can live in the
 * device's preferences, in the player's record or in both, and LoginState::isLogin helps decide
 * which one is used. Most cases put starting values straight into the preferences, the record or
 * ScenePath::Instance, call GameDataManager or CurrencyMgr, and then read the stores again.
 * Listeners and board values are shared state, so each case has to set what it relies on.
 */
#include "core_fixture.h"
#include "game/core/currency_mgr.h"
#include "game/core/game_data_manager.h"
#include "game/core/level_progress.h"

namespace Data = GameDataManager;

// Where each shared count is written to and read from, by login. The record begins with 5, the device with 3.
TEST_F(CoreTest, EveryCountHasItsHome) {
    struct Case {
        const char* what;
        const char* key;
        // A pointer to member lets one loop reach a different record field for each row.
        Saved<int> UserInfo::*field;
        std::function<int()> get;
        std::function<void()> setTo7;
        bool readsRecord;  // while logged in
        bool alwaysWritesRecord;
    };
    // Several setters take no number but save what the board holds, so their rows put 7 there
    // first.
    ScenePath& board = *ScenePath::Instance;
    // Coins can only be added to, so that row adds the difference. Logged in, the record's 5 gets
    // 2 more, and the device must then go from 3 to the same total of 7, not to 5.
    const std::vector<Case> cases = {
        {"hints", "TotalSeekPropertyNum", &UserInfo::Magnifier,
         [] { return Data::GetTotalSeekPropertyNum(); }, [] { Data::SetTotalSeekPropertyNum(7); }, true,
         false},
        {"scans", "ScanNum", &UserInfo::Scan, [] { return Data::getScanBtnNum(); },
         [] { Data::setScanBtnNum(7); }, true, true},
        {"stars", "allStar", &UserInfo::star, Data::getAllStarCount,
         [&] { board.allStarCount = 7, Data::SetAllStarCount(); }, false, false},
        {"find items", "game1PlayedLevel", &UserInfo::game1Count, [] { return Data::getGame1FinishCount(); },
         [&] { board.game1FinishCount = 7, Data::setGame1FinishCount(); }, true, false},
        {"clue levels", "game9PlayedLevel", &UserInfo::game9Count, [] { return Data::getGame9FinishCount(); },
         [&] { board.game9FinishCount = 7, Data::setGame9FinishCount(); }, true, false},
        {"extra levels", "addedLevel", &UserInfo::AcquireCount, [] { return Data::addedLevel(); },
         [&] { board.acquireLevelCount = 7, Data::setAddedLevel(); }, true, false},
        {"garden", "garden_level", &UserInfo::gardenLevel, Data::getGardenLevel,
         [] { Data::setGardenLevel(7); }, true, false},
        {"snowmen", "SnowManCount", &UserInfo::snowmancount, Data::getSnowManCount,
         [] { Data::setSnowManCount(7); }, false, true},
        {"coins", "CoinCount", &UserInfo::coin, CurrencyMgr::getCoin,
         [] { CurrencyMgr::AddCoin(7 - CurrencyMgr::getCoin()); }, true, false},
        {"coupons", "CouponCount", &UserInfo::coupon, CurrencyMgr::getCoupon,
         [] { CurrencyMgr::SetCoupon(7); }, false, false},
    };
    for (const bool loggedIn : {false, true})
        for (const Case& it : cases) {
            SCOPED_TRACE(std::string(it.what) + (loggedIn ? ", logged in" : ", logged out"));
            LoginState::isLogin = loggedIn;
            // Both stores are refilled for each row with different numbers, so the value read
            // tells which store it came from.
            Record().*it.field = 5;
            Preferences::SetInt(it.key, 3);
            EXPECT_EQ(it.get(), loggedIn && it.readsRecord ? 5 : 3);
            it.setTo7();
            EXPECT_EQ(Preferences::GetInt(it.key), 7);
            // Reading and writing follow separate rules: stars are read from the device even when
            // logged in, but are then written to the record too.
            EXPECT_EQ((Record().*it.field).Get(), loggedIn || it.alwaysWritesRecord ? 7 : 5);
        }
}

TEST_F(CoreTest, PropsAreGivenAndSpentWithinTheirLimits) {
    struct Listener : Object {
        std::vector<int> told;
        void Hear(int count) { told.push_back(count); }
    } listener;
    // The event is given the address of a local object, so it must be cleared before this test
    // returns.
    Data::OnSeekPropertyNumChanged.Add(&listener, &Listener::Hear);

    // Giving stops at 999, so 995 + 10 tells 999. The refused spending tells nothing and isn't
    // counted as consumed; spending one then tells 998.
    Preferences::SetInt("TotalSeekPropertyNum", 995);
    Data::GetSeekProperty(10);
    Data::ConsumeSeekProperty(1000);  // more than there are: nothing happens
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(listener.told, (std::vector{999, 998}));
    EXPECT_EQ(ScenePath::Instance->consumedSeekPropNumPerTemplate, 1);

    // This value marks an endless supply, which neither giving nor spending changes.
    Preferences::SetInt("TotalSeekPropertyNum", Data::unlimitedProps);
    Data::GetSeekProperty(5);
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(Data::GetTotalSeekPropertyNum(), Data::unlimitedProps);

    listener.told.clear();
    // With this off, the count reads as 99 and is not saved. Each change therefore starts from 99
    // again: 99 + 5 tells 104, then 99 - 1 tells 98.
    ScenePath::Instance->allAdsEnableState = false;
    Data::GetSeekProperty(5);
    Data::ConsumeSeekProperty(1);
    EXPECT_EQ(listener.told, (std::vector{104, 98}));
    EXPECT_EQ(Data::GetTotalSeekPropertyNum(), 99);
    EXPECT_EQ(Preferences::GetInt("TotalSeekPropertyNum"), Data::unlimitedProps)
        << "free props touch nothing";
    Data::OnSeekPropertyNumChanged.Clear();

    // The argument is an amount to add, not the new count. A result below zero is refused before
    // anything is saved, while 2 and then -1 leave 1.
    EXPECT_FALSE(Data::setCandleCount(-1));
    EXPECT_FALSE(Preferences::Has("candleCount"));
    EXPECT_TRUE(Data::setCandleCount(2) && Data::setCandleCount(-1));
    EXPECT_EQ(Data::getCandleCount(), 1);
}

TEST_F(CoreTest, UnlockedLevelsAreListedWhole) {
    Data::SetTemplateUnlockState("t12", true);
    Data::SetTemplateUnlockState("t3", true);
    Data::setRewardLevel("t3", true);
    EXPECT_EQ(Data::getRewardLevel(), "t12|t3");
    EXPECT_TRUE(Data::GetTemplateUnlockState("t12", false));
    // "t1" is the beginning of "t12", so a plain search in the joined text would wrongly find it.
    EXPECT_FALSE(Data::GetTemplateUnlockState("t1", false));
    // t3 was both unlocked and set as a reward, but counts once.
    EXPECT_EQ(Data::addedLevel(), 2);

    Preferences::SetString("Game1HasUpdateList", JigSawDataSet{"", Levels({"a", "b"})}.ToText());
    EXPECT_EQ(Data::getDailyLevel(), "a|b");
}

TEST_F(CoreTest, CoinsFromAccountAndDeviceAreMergedOnce) {
    struct {
        // The larger of the device's coins and the account's coins plus the pending ones wins: 300
        // + 100 stays below 500, while 450 + 100 gives 550.
        int local, account, pending, expected;
    } cases[] = {{500, 300, 100, 500}, {500, 450, 100, 550}, {0, 0, 0, 0}};
    for (const auto& it : cases) {
        Preferences::SetInt("CoinCount", it.local);
        Preferences::SetInt("tempAddedCoin", it.pending);
        EXPECT_EQ(Data::getCoin(it.account), it.expected);
        EXPECT_EQ(Preferences::GetInt("CoinCount"), it.expected);
        // The pending coins must be gone afterwards, or the next merge would add them again.
        EXPECT_EQ(Data::getAddTempAddedCoin(), 0);
    }
}

TEST_F(CoreTest, NobodySpendsWhatTheyHaveNot) {
    CurrencyMgr::DirectAddCoin(49);
    EXPECT_FALSE(CurrencyMgr::CostCoin(50));
    EXPECT_FALSE(CurrencyMgr::missionCost(1, 50));
    // This also shows that the two refusals took nothing: all 49 coins are still there to spend.
    EXPECT_TRUE(CurrencyMgr::CostCoin(49));
    EXPECT_EQ(CurrencyMgr::getCoin(), 0);
    CurrencyMgr::addCoupon(2);
    EXPECT_FALSE(CurrencyMgr::CostCoupon(3));
    EXPECT_EQ(CurrencyMgr::getCoupon(), 2);

    // Level n needs the nth entry. Level 0 needs nothing, and a level past the table needs 10000,
    // which keeps it out of reach here.
    CurrencyMgr::LoadUpgradCostsInfo({10, 30, 60, 100, 150});
    ScenePath::Instance->allStarCount = 60;
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(0), 0);
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(5), 150);
    EXPECT_EQ(CurrencyMgr::getLevelUpNeedStar(6), 10000);
    // Having exactly enough counts: level 3 needs 60 and there are 60 stars, while level 4 needs
    // 100.
    EXPECT_TRUE(CurrencyMgr::canUprageGardaen(3));
    EXPECT_FALSE(CurrencyMgr::canUprageGardaen(4) || CurrencyMgr::canUprageGardaen(6));
}

TEST_F(CoreTest, DrawsAndShuffles) {
    // The order is random, so a single round could pass by luck. Each one must hold every number
    // once, with none at its own index.
    for (int round = 0; round < 50; round++) {
        const auto order = Data::CreatRandomIntSequence(6);
        auto sorted = order;
        std::sort(sorted.begin(), sorted.end());
        EXPECT_EQ(sorted, (std::vector{0, 1, 2, 3, 4, 5}));
        for (int i = 0; i < 6; i++) EXPECT_NE(order[static_cast<size_t>(i)], i);
        // An entry of weight 0 must not be drawn, which leaves index 1 as the one possible answer.
        EXPECT_EQ(Data::CalcRandomWeightFromArray({0, 100, 0}), 1);
    }
    // Two numbers have just one order in which neither keeps its place, so the result can be
    // compared exactly.
    EXPECT_EQ(Data::CreatRandomIntSequence(2), (std::vector{1, 0}));
    EXPECT_TRUE(Data::CreatRandomIntSequence(-1).empty());
    EXPECT_THROW(Data::CalcRandomWeightFromArray({}), std::invalid_argument);
}
