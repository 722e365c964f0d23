/*
 * Checks what rewards do to the player's belongings and what the panel shows of them: drops,
 * presents, trips, outfits and themes. RewardManager credits items and favour as soon as it is
 * called, while a friend's level rises when the panel closes, or at once if no panel opens. Panel
 * turns the open panel into one line of text, so a test can compare title, pictures, counts and
 * sizes together. The last tests cover the account's travel texts and the movement of the panel
 * and the heart piece.
 */
#include <set>

#include "engine/draw/image.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/rewards/reward_receive_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/travel_tables.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "tests/support/friends_fixture.h"

namespace {

class RewardsTest : public FriendsTest {
protected:
    static RewardManager& Rewards() { return RewardManager::Get(); }

    // The title, then each card's picture, count and scale.
    static std::string Panel() {
        const Ref<Node> panel = Stage::Find("RewardReceivedPanel");
        if (!panel) return "(none)";
        std::string shown = panel->GetInChildren<Text>(false)->GetText();
        for (const auto& card : panel->FindDeep("Cards")->Children()) {
            // Inactive cards are left out, so the text holds what the player sees.
            if (!card->IsActive()) continue;
            const Ref<Node> picture = card->FindDeep("Picture");
            shown += Format(" {} {} {}", picture->Get<Image>()->GetSprite().name,
                            card->FindDeep("Count")->Get<Text>()->GetText(), picture->Scale().x);
        }
        return shown;
    }
    void Close() {
        // Gives the panel time to come in before its button is tapped.
        Pass(0.7);
        Tap("Take");
    }
};

TEST(RewardDraw, TheRollFallsOnOneCandidateOrOnNone) {
    // The weights lie end to end: a takes 0 up to 30, b 30 up to 60, c 60 up to 100. A border
    // belongs to the candidate that begins there, a weight of 0 has no range, and 100 falls on
    // none.
    const std::vector<RewardItem> row{{"a", 1, 30}, {"never", 1, 0}, {"b", 1, 30}, {"c", 1, 40}};
    const std::pair<float, std::string> rolls[] = {
        {0, "a"}, {29.9f, "a"}, {30, "b"}, {99.99f, "c"}, {100, ""}};
    for (const auto& [roll, expected] : rolls) {
        const RewardItem* drawn = DrawnBy(roll, row);
        EXPECT_EQ(drawn ? drawn->name : "", expected) << roll;
    }
}

TEST_F(RewardsTest, DropsAreCreditedAtOnceAndTheLevelRisesWhenThePanelCloses) {
    const int hints = GameDataManager::GetTotalSeekPropertyNum();
    Rewards().curRoleFavorable = {{2, 10}};
    // The two entries of 2 join on one card, 1 + 2 = 3. The entries -1 and 4 bring no card at all.
    Rewards().GiveReward({{"2", 1}, {"-1", 0}, {"1001", 1}, {"2", 2}, {"2001", 2}, {"1", 50}, {"4", 1}}, {2},
                         10, 4);
    EXPECT_EQ(Panel(), "帮了大忙啦 bulb x3 1.1 snack1 x1 1.1 postcard_east x2 1.7 coin x50 1.1");
    EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), hints + 3);
    EXPECT_EQ(CurrencyMgr::getCoin(), 50);
    EXPECT_EQ(TravelManager::GetTravelPostcardLockState(), "2|0|0|0|1|0|0|0");
    // The favour is there while the panel is still open, but the level waits until it closes.
    EXPECT_EQ(Roles().GetRoleFavorable(2), 10);
    EXPECT_EQ(Roles().GetRoleFavorableLevel(2), 0);
    Close();
    EXPECT_EQ(Roles().GetRoleFavorableLevel(2), 1);

    // The favour from before is still stored in curRoleFavorable. A present without favour must
    // not work it out a second time.
    Rewards().GiveReward({.rewards = {{1, 5}}});
    Close();
    EXPECT_EQ(Logged("角色好感度发放、计算完毕 roleID: 2  roleLevel: 1"), 1) << "a present repeats no favour";
}

TEST_F(RewardsTest, ATripThatBringsNothingOpensNoPanelAndStillEndsItsGuide) {
    TravelManager::Get().gameInfo = {1, {1, 2}, 2};
    TutorMgr::Get().showTravelTutor = HomeController::isInTutorial = true;
    Guide::homeMapMoves = false;
    // Without drops there is no panel whose closing could finish things, so levels, guide and the
    // trip's record must be settled in this very call.
    Rewards().GetTravelReward({{1, 2}, {0, 999}, 10});
    EXPECT_EQ(Panel(), "(none)");
    EXPECT_EQ(Roles().GetFavorableLevelArray(), "1|1|0|0|0|0");
    EXPECT_TRUE(Guide::homeMapMoves && !HomeController::isInTutorial && !TravelManager::Get().gameInfo);
}

TEST_F(RewardsTest, CouponsComeWithPresentsOnly) {
    Rewards().GiveTravelReward({{"7", 5}, {"101", 1}, {"1", 9}}, {}, 0);
    EXPECT_EQ(CurrencyMgr::getCoupon(), 0);
    // Refused are 7, the coupons, and 101. The coins are still given, which is why a panel opens.
    EXPECT_EQ(Logged("item为-1时不给奖励"), 2);
    EXPECT_TRUE(Panel().starts_with("旅行的礼物"));
    Close();
    Rewards().GiveReward({.rewards = {{1, 100}, {7, 5}}, .isSlot = true});
    EXPECT_EQ(Panel(), "中奖啦 coin x100 1 ticket x5 1");
    EXPECT_EQ(CurrencyMgr::getCoupon(), 5);
}

TEST_F(RewardsTest, TheSnackThatIsShownIsTheOneThatWasDrawn) {
    std::set<std::string> seen;
    for (int turn = 0; turn < 60; turn++) {
        // Empties the snacks before each turn, so the one that is owned afterwards must be the one
        // just drawn.
        TravelManager::SetTravelFoodLockState("");
        Rewards().GiveReward({.rewards = {{ItemCode::AnySnack, 1}}});
        int snack = 1;
        while (snack <= 8 && TravelManager::GetTravelItemNum(snack) == 0) snack++;
        EXPECT_EQ(Panel(), Format("恭喜获得 snack{} x1 1", snack));
        seen.insert(Panel());
        // Removed directly, so that the next turn can't read the old panel.
        Stage::Find("RewardReceivedPanel")->Destroy();
    }
    EXPECT_EQ(seen.size(), 8u);
}

TEST_F(RewardsTest, AnOutfitIsGivenOnceAndThenTurnsIntoCoupons) {
    // The dashes part role, place and name, and the item is then known as hat_winter of role1. The
    // blessing is parted at its comma, and the second half stands in the lower line.
    const RewardBundle present{.armoireAry = {"role1-hat-winter"}, .blessing = "岁岁平安，年年有余"};
    Rewards().GiveReward(present);
    EXPECT_EQ(ArmoireDataManager::getItemUnlock("role1", "hat_winter"), 1);
    EXPECT_EQ(TextOf("Lower"), "年年有余");
    Close();
    Rewards().GiveReward(present);
    EXPECT_EQ(Panel(), "新春大吉 ticket x5 1");
    EXPECT_EQ(CurrencyMgr::getCoupon(), 5);
}

TEST_F(RewardsTest, AThemeIsGivenOnceAndThenTurnsIntoCoupons) {
    // The reward panel gives themes through this hook, which has to be set before a theme is
    // given.
    RewardReceiveUI::unlockTheme = AppearanceController::Give;
    MyDataSourceMgr::LoadAppearanceDataJson(Shipped(MainURL().APPEARANCEDATA_URL));
    MyDataSourceMgr::LoadAppearanceJson(Shipped(MainURL().APPEARANCECONF_URL));
    // The expected coupons: none when the theme is new, 5 when it is already owned. The nameless
    // entry brings nothing in either round.
    for (const int coupons : {0, 5}) {
        Rewards().GiveReward({.appearanceAry = {"weather_snow", "nameless"}});
        EXPECT_EQ(CurrencyMgr::getCoupon(), coupons);
        EXPECT_EQ(Logged("UI/appearance/weather_snow.png") > 0, coupons == 0);
        Close();
        // Cleared so that the second round can show that the theme's picture isn't asked for
        // again.
        log.clear();
    }
}

TEST_F(RewardsTest, TripsCanBringEverySnackAndPostcardAndABrokenTableChangesNothing) {
    MyDataSourceMgr::LoadTravelDropData(Shipped(MainURL().TRAVEL_DROPDATA));
    // The pools are read after this failure, so a table that can't be used must leave the loaded
    // ones whole.
    EXPECT_ANY_THROW(
        MyDataSourceMgr::LoadTravelDropData(R"({"role1": [{"drop_level": "1", "drop_id": "1"}]})"));
    const TravelManager& travel = TravelManager::Get();
    std::set<std::string> codes;
    for (const DropPools& pools :
         {travel.role1_DropReward_Dic, travel.role2_DropReward_Dic, travel.role3_DropReward_Dic})
        for (int direction = 1; direction <= 4; direction++)
            for (int level = 1; level <= 5; level++)
                for (const int row : pools.at(direction).at(level))
                    codes.insert(Rewards().rewardDropBag.at(static_cast<size_t>(row - 1)).entries[0].item);
    // Eight snacks, four postcards and one further code.
    EXPECT_EQ(codes.size(), 1u + 8 + 4);
}

TEST_F(RewardsTest, TheTravelTextsGoToTheAccountAndComeBack) {
    const AccountSection section = TravelManager::Account();
    LoginState::isLogin = true;
    Record().curItem = "20|4|12|20";
    Record().foodLockState = "0|2|0|0|0|0|0|1|0|1|0|0|0|0|0|1";
    Record().gameLockState = "0|0|1|0|0|0|1|0";
    // The blank before the last number is deliberate: it must be gone when the text is gathered
    // again.
    Record().travelTime = "2026-01-01 10:00:00|2026-01-01 13:00:00| 10800";
    Record().travelrole = "1|2|3";
    Record().travelRewardState = "0|1";
    section.apply(Record());
    // Item 14 is the fourth postcard. Adding it sets the fourth field, the count, and the eighth,
    // which belongs to the same card.
    TravelManager::AddTravelItem(14, 1);

    UserInfo gathered;
    section.gather(gathered);
    EXPECT_EQ(gathered.curItem.Get(), "20|4|12|20|1");
    EXPECT_EQ(TravelManager::GetTravelItemNum(8), 1);
    EXPECT_EQ(TravelManager::GetTravelUnlockGamepass(3), 1);
    EXPECT_EQ(gathered.travelTime.Get(), "2026-01-01 10:00:00|2026-01-01 13:00:00|10800");
    // The first two travellers are joined by a comma and the third stands alone, so "1|2|3" goes
    // back as "1,2|3|".
    EXPECT_EQ(gathered.travelrole.Get(), "1,2|3|");
    EXPECT_EQ(gathered.travelRewardState.Get(), "0|1");
    EXPECT_EQ(Record().postcardLockState.Get(), "0|0|0|1|0|0|0|1");
}

}  // namespace

TEST_F(RewardsTest, APanelThatSlidesOutRaisesTheLevelWhenItIsOut) {
    Rewards().curRoleFavorable = {{2, 10}};
    Rewards().GiveReward({{"1", 50}}, {2}, 10, 1);
    const Ref<RewardReceiveUI> panel = Stage::Find("RewardReceivedPanel")->Get<RewardReceiveUI>();
    const Ref<Node> body = panel->node->Find("Body");
    panel->PlayTween();
    Pass(0.1);
    EXPECT_GT(body->LocalPosition().y, 100);
    // Hiding starts before the panel has arrived, and the movement out must take over from the one
    // coming in.
    panel->Hide();  // while it still comes in
    Pass(0.4);
    // A tap on close during the way out must neither raise the level early nor disturb the
    // movement. The level follows once the body has reached -2560.
    panel->OnClickCloseBtn();
    EXPECT_EQ(Roles().GetRoleFavorableLevel(2), 0);
    Pass(0.2);
    EXPECT_NEAR(body->LocalPosition().y, -2560, 0.1);
    EXPECT_EQ(Roles().GetRoleFavorableLevel(2), 1);
    Pass(0.5);
    // The reference turns false when the panel is destroyed, shortly after it is out.
    EXPECT_FALSE(panel);
}

TEST_F(RewardsTest, APieceOfAHeartGlidesToItsPlaceAndIsGone) {
    Build("Flight\n  + FillHeart fillHeartImg=Piece targetAncoredPos=300,400 fly=yes\nPiece\n  + Image\n");
    Pass(0.3);
    // After 0.3 seconds the piece has come about 240 of the 400 units, so it glides and doesn't
    // jump. On arrival the flight's node goes, while the piece stays at its target.
    EXPECT_NEAR(Stage::Find("Piece")->AnchoredPosition().y, 240, 30);
    Pass(0.3);
    EXPECT_EQ(Stage::Find("Piece")->AnchoredPosition(), (Vec2{300, 400}));
    EXPECT_FALSE(Shows("Flight"));
}
