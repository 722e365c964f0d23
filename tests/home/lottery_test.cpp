/*
 * Plays the lottery from the pop-up down to the purse. Each test loads a prize table in which at
 * most one prize can be drawn, so that chance plays no part, then opens the pop-up and pays with
 * coins, the free draw or a video. Paying starts the draw, and the prize reaches the purse when
 * the draw ends or the pop-up closes. The tests count coins and reported events to see that each
 * payment gives one prize.
 */
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/lottery/slot_ui.h"
#include "tests/support/events_fixture.h"

namespace {

class LotteryTest : public EventsTest {
protected:
    // Only the third prize, 7 coins, has a chance.
    static Json Table(int weight) {
        // Starts from the shipped table, so that all other columns are as the game has them. A
        // weight of 0 for the third prize leaves nothing to draw.
        Json table = ParseJson(Shipped(MainURL().SLOT_DATA));
        for (int n = 1; n <= 6; n++) table[0][Format("weight{}", n)] = n == 3 ? weight : 0;
        table[0].update({{"item3", "1"}, {"num3", 7}});
        return table;
    }
    SlotUI& Open(const Json& table, int coins) {
        // Table and coins have to be in place before the pop-up opens.
        MyDataSourceMgr::LoadSlotData(JsonText(table));
        CurrencyMgr::SaveCoin(coins);
        OpenHome();
        SlotUI& lottery = *Panels::ShowSlotUIPanel();
        Pass(0.6);
        return lottery;
    }
};

}  // namespace

TEST_F(LotteryTest, CoinsBuyOneDrawWhosePrizeComesWhenTheLightHasStopped) {
    SlotUI& lottery = Open(Table(100), 200);
    lottery.OnCoinSlotClick();
    // While the first draw runs, further clicks do nothing: one price of 100 is gone and the free
    // draw is still there.
    lottery.OnCoinSlotClick();
    lottery.OnFreeSlotClick();
    Pass(2);
    EXPECT_EQ(CurrencyMgr::getCoin(), 100);
    EXPECT_TRUE(SlotManager::HasFreeDraw());
    Pass(2.5);
    EXPECT_EQ(CurrencyMgr::getCoin(), 107);
    EXPECT_EQ(Told("event lottery_num"), 1);
    TakeRewards();

    lottery.OnCoinSlotClick();
    // Closing early pays the prize without waiting for the light: 107 - 100 + 7 = 14. The five
    // seconds after that show that it isn't paid again.
    lottery.OnClickCloseBtn();
    Pass(0.6);
    EXPECT_EQ(CurrencyMgr::getCoin(), 14);
    Pass(5);
    EXPECT_EQ(CurrencyMgr::getCoin(), 14);
}

TEST_F(LotteryTest, AVideoPaysEvenWhenThePopUpIsGone) {
    SlotUI& lottery = Open(Table(100), 0);
    Tap("ForVideo");
    // A video that ends with another kind of reward must not start a draw.
    EndVideo(RewardType::SignUp);
    Tap("ForVideo");
    lottery.FadeClose();
    Frame();
    EndVideo();
    EXPECT_EQ(CurrencyMgr::getCoin(), 7);
    EXPECT_EQ(Told("event reward_show"), 1);
}

TEST_F(LotteryTest, ADrawWithoutAPrizeEndsToo) {
    // 100 coins are just enough for one draw.
    Open(Table(0), 100).OnCoinSlotClick();
    Pass(1);
    EXPECT_TRUE(Shows("RewardReceivedPanel"));
    EXPECT_TRUE(Stage::Find("ForCoins")->Get<Button>()->IsInteractable());
}

TEST_F(LotteryTest, WithoutAWholeRowNothingIsSpent) {
    Json table = Table(100);
    // One missing weight makes the row unusable, and this has to be noticed before the free draw
    // is taken.
    table[0].erase("weight6");
    Open(table, 0).OnFreeSlotClick();
    EXPECT_TRUE(SlotManager::HasFreeDraw());
    EXPECT_EQ(Told("event lottery_num"), 0);
}

TEST_F(LotteryTest, ATemplateMayAskBeforeTheVideo) {
    const std::string asking = *BuiltIn::Read("templates/SlotUI.scene") + R"(
  Ask : Kit/VideoButton pos=0,1100
    + Button onClick=Really.Show
  Really anchor=stretch active=no
    + Image sprite=UI/white
    + SlotADButton slotUI=SlotUI moveParent=Yes
    Yes : Kit/LeafButton
      + Button onClick=[Really.RewardConfirm, Really.HideMoveComplete]
)";
    // The template has to be replaced before Open, which builds the pop-up from it.
    AddTemplate("SlotUI", asking.c_str());
    Open(Table(100), 0);
    Tap("Ask");
    Pass(0.4);
    // Asking alone starts no draw; that waits for Yes and the end of the video.
    EXPECT_EQ(Told("event lottery_num"), 0);
    EXPECT_NEAR(Stage::Find("Really")->Get<Image>()->GetColour().a, 0.6, 0.01);
    Tap("Yes");
    EndVideo();
    Pass(4.5);
    EXPECT_FALSE(Shows("Really"));
    EXPECT_EQ(CurrencyMgr::getCoin(), 7);
}
