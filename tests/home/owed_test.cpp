/*
 * Checks that rewards a player has earned but not yet taken survive the end of the program and are
 * given exactly once. A test earns something, throws away all that is in memory, loads the profile
 * again and comes home, where the debt is offered. Taking it has to clear the debt on disk too, so
 * each case is killed a second time. The other tests cover a level that opens before home can
 * offer the debt, and a change of player.
 */
#include "game/core/saves/owed.h"

#include "app/features.h"
#include "game/characters/rewards/reward_bundle.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/level_in_play.h"
#include "game/events/festival/owed_prize.h"
#include "game/level/props/get_reward_panel.h"
#include "tests/support/events_fixture.h"

using GameDataManager::getCandleCount, GameDataManager::getClockCount, GameDataManager::getScanBtnNum,
    GameDataManager::GetTotalSeekPropertyNum;

namespace {

// The least that can stand for a running level: it has no stars and nothing to restart.
class Level : public LevelInPlay {
    int CheckStars() override { return 0; }
    void RestartLevel() override {}
};

class OwedTest : public EventsTest {
protected:
    void SetUp() override {
        EventsTest::SetUp();
        RegisterFeatures();
        OpenHome();
    }
    // Only what has reached the disk is left.
    void Kill() {
        // A last frame runs before everything on the stage is cleared and the profile is read
        // back.
        Frame();
        Build("");
        OpenProfile();
    }
    static std::function<void()> Video(int count, int picture, int kind) {
        // Captures by value, because the call comes long after the arguments are gone.
        return [=] { Panels::ShowGetRewardPanel(GetRewardPanel::Prop, count, picture, kind); };
    }
};

}  // namespace

TEST_F(OwedTest, WhatAKillTookFromThePlayersHandIsGivenOnceAtTheNextVisit) {
    // All cases share one profile, so the counts add up: the first prize brings 7 coins, and the
    // older one 5 more, which makes 12. Their order therefore matters.
    const struct {
        const char* what;
        std::function<void()> earn;
        std::function<int()> count;
        int wanted;
        const char* answer;
    } debts[] = {
        {"hints", Video(2, 0, GetRewardPanel::Hint), [] { return GetTotalSeekPropertyNum(); }, 2,
         "GetRewardPanel"},
        {"a scan", Video(1, 2, GetRewardPanel::Scan), [] { return getScanBtnNum(); }, 1, "GetRewardPanel"},
        {"a clock", Video(1, 6, GetRewardPanel::AddTime), getClockCount, 1, "GetRewardPanel"},
        {"a candle", Video(1, 7, GetRewardPanel::Light), getCandleCount, 1, "GetRewardPanel"},
        {"a snack", Video(1, 9, GetRewardPanel::Food + 2), [] { return TravelManager::GetTravelItemNum(2); },
         1, "GetRewardPanel"},
        {"a prize", [] { OwedPrize::Promise({.rewards = {{ItemCode::Coins, 7}}}); }, CurrencyMgr::getCoin, 7,
         "Take"},
        {"a prize of an older version",
         [] { Preferences::SetString("owedPrize", R"({"items":[{"code":1,"count":5}]})"); },
         CurrencyMgr::getCoin, 12, "Take"},
    };
    for (const auto& debt : debts) {
        SCOPED_TRACE(debt.what);
        debt.earn();
        // The debt itself must be on disk before the kill.
        Preferences::Save();
        Kill();
        OpenHome();
        TapWhenThere(debt.answer);
        EXPECT_EQ(debt.count(), debt.wanted);
        // Nothing is saved by hand this time: the payment and the cleared debt must have reached
        // the disk by themselves, or the prize would be lost or offered again.
        Kill();
        OpenHome();
        Pass(2);
        EXPECT_FALSE(Shows(debt.answer));
        EXPECT_EQ(debt.count(), debt.wanted);
    }
}

TEST_F(OwedTest, APropIsThereWhenALevelOpensFirstAndItsOldPanelGivesNothingMore) {
    const auto panel = Panels::ShowGetRewardPanel(GetRewardPanel::Prop, 2, 0, GetRewardPanel::Hint);
    const Ref<Node> home = HomeController::Instance->node;
    // A level's being there is enough to pay the debt, with no tap on the panel.
    home->Add<Level>();
    Frame();
    Frame();
    EXPECT_EQ(GetTotalSeekPropertyNum(), 2);
    // The panel from before is still held and can be pressed; its debt is settled, so the count
    // stays at 2.
    panel->OnFullScreenButtonClick();
    EXPECT_EQ(GetTotalSeekPropertyNum(), 2);
}

TEST_F(OwedTest, AnotherPlayersDebtsAreNotPaid) {
    const int debt = Owed::Note("prize");
    // An empty profile takes the place of the one that was owed, and the number noted before must
    // no longer settle anything.
    UserInfoMgr::Instance->UpdateUserInfo(std::make_shared<UserInfo>(), false);
    EXPECT_FALSE(Owed::Settle(debt));
}
