/*
 * Follows trips through their whole round: packing, departure, return, reward, rest and the next
 * offer. Some tests drive the travel manager by itself; others open the garden and work the bag
 * and its panels, or merge in an account that another phone has written. Time is moved by Pass or
 * by skipping the clock in the background, and a frame lets the manager notice. Fares are paid
 * after packing and before StartTrip, which is the point from which they no longer come back.
 */
#include "game/characters/missions/mission_manager.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/travel/packing/food_item.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/panels/travel_guide_cell.h"
#include "game/characters/travel/panels/travel_guide_view.h"
#include "game/characters/travel/panels/travel_not_ready_panel.h"
#include "game/characters/travel/panels/traveling_panel.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/travel_tables.h"
#include "game/characters/travel/ui_traveling_backpack.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/joined.h"
#include "game/level/props/panels.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/friends_fixture.h"

namespace {

using State = TravelingbackpackState;

// Three friends at home, for a player who has made the first trip.
class TravelTest : public FriendsTest {
protected:
    // Tests start from 500 coins, three friends at home and a first trip already made; the coin
    // checks below count from that 500. The base class is set up first, and the tables are loaded
    // before InitTravelItem runs.
    void SetUp() override {
        FriendsTest::SetUp();
        const MainURL tables;
        MyDataSourceMgr::LoadConstDataJson(Shipped(tables.ROLE_TRAVEL_CONSTDATA));
        MyDataSourceMgr::LoadFoodData(Shipped(tables.TRAVEL_FOODDATA));
        MyDataSourceMgr::LoadTravelMissionData(Shipped(tables.TRAVEL_MISSIONDATA));
        MyDataSourceMgr::LoadTravelDropData(Shipped(tables.TRAVEL_DROPDATA));
        LoadTestChapters();
        MoveIn(3);
        RoleManager::AddRoleFavorable(3, 10);
        Preferences::SetInt("travel_inspire_switch", 1);
        Board().allAdsEnableState = true;
        CurrencyMgr::SaveCoin(500);
        Travel().SetFirstTravelState(TravelStore::firstTripDone);
        Travel().InitTravelItem();
    }

    void OpenGarden() {
        OpenHouse(60);
        Pass(1);
        if (Shows("NewItem/Continue")) TapWhenThere("Continue");
    }
    // What opens depends on the state of the trip: the packing screen, the panel for friends under
    // way, the rewards or the panel for the rest. The 0.7 seconds let it come in.
    void OpenBag() {
        Bag().OnClickBtnBackpackCallback();
        Pass(0.7);
    }
    // A 0 leaves that place empty. Snacks used here have ids from 1 to 8 and postcards from 11 to
    // 14, and packing them this way works with none in stock.
    static void Pack(int role, int snack, int postcard) {
        Travel().SetTravelStartRole(role);
        Travel().PackFood(snack);
        Travel().PackPostcard(postcard);
    }
    // A negative number gives a time to come, which the account and clock tests use.
    static std::string Ago(int seconds) { return Dates::ToText(Dates::AddSeconds(Clock::Now(), -seconds)); }
    static TravelManager& Travel() { return TravelManager::Get(); }
    static UITravelingBackpack& Bag() { return *UITravelingBackpack::Instance; }
    static TravelUI& Packing() { return *Stage::Find("TravelUI")->Get<TravelUI>(); }
};

// The snack decides who joins the friend who packs, how long they are away and how far they go. No
// snack means going alone for 180 minutes, the three hours that later tests count on; snack 8
// takes all three friends for 240.
TEST_F(TravelTest, TheSnackSaysWhoGoesAndForHowLong) {
    const struct {
        int role, snack, minutes;
        const char* away;
        std::vector<int> party;
        int distance;
    } trips[] = {{1, 0, 180, "1", {1}, 3},
                 {2, 1, 120, "1|2", {2, 1}, 1},
                 {1, 7, 150, "2|3|1", {1, 2, 3}, 2},
                 {1, 3, 210, "2|1", {1, 2}, 4},
                 {2, 8, 240, "1|3|2", {1, 2, 3}, 5}};
    for (const auto& trip : trips) {
        SCOPED_TRACE(trip.snack);
        Pack(trip.role, trip.snack, 14);
        Travel().roleAnim.clear();  // as after a restart
        Travel().StartTrip();
        Travel().SendTravellersAway();
        EXPECT_EQ(Travel().GetTravelTotalTime(), trip.minutes * 60);
        EXPECT_EQ(Travel().GetTravelLeaveRole(), trip.away);
        EXPECT_TRUE(CharacterMgr::IsAway(trip.role));

        Travel().EndTripNow();
        Travel().InitTravelingTime();  // the app wakes up after the video
        Frame();
        EXPECT_FALSE(CharacterMgr::IsAway(trip.role));
        EXPECT_NEAR(Travel().waitSecond, 3600, 2);
        // No offer is passed, so the result rests on what was packed: distance and party follow
        // the snack, the 4 comes from postcard 14, and there is one drop for each traveller.
        // Taking the reward empties the bag for the next round.
        Travel().GetTravelReward(nullptr);
        EXPECT_EQ(Travel().gameInfo, (TravelGamePassData{trip.distance, trip.party, 4}));
        EXPECT_EQ(Travel().rewardInfo.rewardID.size(), trip.party.size());
        EXPECT_EQ(Travel().GetCurItem(), "0|0|0|0|2");
    }
}

// The calls build on one another, since an opened place stays open, so their order matters. Friend
// 1's trip with snack 6 and postcard 11 changes nothing because friend 3 has just opened that
// place and it has no further level.
TEST_F(TravelTest, EachDestinationOpensForItsTripOnlyAndNoFurtherThanItsLevels) {
    const auto travel = [](int role, int snack, int postcard) {
        Pack(role, snack, postcard);
        Travel().GetTravelReward(nullptr);
        return Travel().GetTravelGameLockState().substr(0, 7);
    };
    EXPECT_EQ(travel(2, 6, 11), "0|0|0|0") << "the panda came along";
    EXPECT_EQ(travel(1, 6, 12), "0|0|0|0") << "the wrong way";
    EXPECT_EQ(travel(3, 6, 11), "1|0|0|0");
    EXPECT_EQ(travel(1, 6, 11), "1|0|0|0");
    EXPECT_EQ(travel(2, 3, 14), "1|1|0|0");
    EXPECT_EQ(travel(3, 4, 12), "1|1|1|0");
    EXPECT_EQ(travel(2, 7, 13), "1|1|1|1");
}

TEST_F(TravelTest, OnlyAPaidFareBringsTheOffersTier) {
    // The outer key is the direction, the inner one the reward level, and then come the drops. A
    // paid fare asks for level 1 + tier: tier 1 finds level 2 and drop 5, while tier 5 wants level
    // 6 and falls back to the highest, 5. Unpaid, it is level 1. Postcard 12 means direction 2,
    // which has no drops here.
    Travel().role1_DropReward_Dic = {{1, {{1, {3}}, {2, {5}}, {5, {7}}}}};
    const struct {
        int tier;
        bool isPaid;
        int postcard;
        std::vector<int> drops;
    } trips[] = {{1, true, 11, {5}},  // more than for nothing
                 {5, true, 11, {7}},  // the table has no higher level
                 {5, false, 11, {3}},
                 {5, true, 12, {}}};
    for (const auto& [tier, isPaid, postcard, drops] : trips) {
        MissionData row;
        row.missionstar = tier;
        const Mission offer(row);
        Pack(1, 0, postcard);
        if (isPaid) Travel().PayFare(10);
        Travel().StartTrip();
        Travel().GetTravelReward(&offer);
        EXPECT_EQ(Travel().rewardInfo.rewardID, drops);
    }
}

// What one friend is likely to bring in coins alone; whoever comes along adds to it.
static double CoinsExpected(const std::vector<int>& drops) {
    double coins = 0;
    for (const int row : drops)
        for (const RewardItem& item : RewardManager::Get().rewardDropBag.at(row - 1).Candidates(5))
            if (item.Code() == ItemCode::Coins) coins += item.num * item.weight / 100;
    return coins / static_cast<double>(drops.size());
}

TEST_F(TravelTest, EveryFareIsWorthItsPriceForAFriendAlone) {
    const TravelManager& travel = Travel();
    const DropPools* finds[] = {&travel.role1_DropReward_Dic, &travel.role2_DropReward_Dic,
                                &travel.role3_DropReward_Dic};
    const Json missions = ParseJson(Shipped(MainURL().MISSION_CONFIG_URL));
    int fares = 0;
    for (const Json& list : ParseJson(Shipped(MainURL().ROLEMISSION_CONFIG_URL)))
        for (const std::string& place : Joined::Split(TextIn(list, "travelMission"), '|')) {
            const int role = IntIn(list, "roleID");
            const Json& offer = missions.at(std::stoi(place) - 1);
            const int tier = IntIn(offer, "missionstar");
            for (const auto& [direction, pools] : *finds[role - 1]) {
                // Level 1 is what a trip brings for nothing. A tier without its own pool throws
                // here, where the game would fall back to the highest level. The gain has to
                // exceed the price; breaking even isn't enough.
                const double more = CoinsExpected(pools.at(1 + tier)) - CoinsExpected(pools.at(1));
                EXPECT_GT(more, IntIn(offer, "spendvalue")) << "friend " << role << ", tier " << tier;
                fares++;
            }
        }
    // Without this floor, empty or shortened tables would leave the loops little to compare and
    // the test would still pass.
    EXPECT_GE(fares, 3 * 5 * 4);
}

// The two kinds of bad row are treated differently. A missing field costs that row alone, so two
// rows leave one. A value of the wrong kind, such as 1.5 for a distance or text for a price,
// throws for the whole load, and the table of one snack stays.
TEST_F(TravelTest, ASnackThatLacksAFieldIsLeftOutAndAWrongOneKeepsTheFormerTable) {
    const Json snack{{"id", 1},        {"name", "bun"}, {"role", "1|2|3"}, {"distance", 1},
                     {"pricetype", 1}, {"price", 5},    {"info", ""}};
    Json lacking = snack;
    lacking.erase("info");
    MyDataSourceMgr::LoadFoodData(JsonText(Json::array({lacking, snack})));
    for (const Json& wrong : {Json{{"distance", 1.5}}, Json{{"price", "5"}}, Json{{"role", "cat"}}}) {
        Json row = snack;
        row.update(wrong);
        EXPECT_ANY_THROW(MyDataSourceMgr::LoadFoodData(JsonText(Json::array({snack, row})))) << wrong;
    }
    ASSERT_EQ(Travel().foodItemList.size(), 1u);
    EXPECT_EQ(Travel().foodItemList[0].travelRole, (std::vector{1, 2, 3}));
}

// Paying twice takes 40 once, from 500 to 460, and refunding twice gives it back once. A restart
// before departure returns the fare; after StartTrip it stays spent and is still known as curCoin.
TEST_F(TravelTest, AFareIsPaidOnceAndComesBackUnlessTheyLeave) {
    EXPECT_FALSE(Travel().PayFare(501));
    for (int tap = 0; tap < 2; tap++) Travel().PayFare(40);
    EXPECT_EQ(CurrencyMgr::getCoin(), 460);
    for (int tap = 0; tap < 2; tap++) Travel().RefundFare();
    EXPECT_EQ(CurrencyMgr::getCoin(), 500);

    for (const bool leaves : {false, true}) {
        Travel().PayFare(40);
        if (leaves) Travel().StartTrip();
        Travel().node->Destroy();  // the app starts anew
        EXPECT_EQ(Travel().curCoin, leaves ? 40 : 0);
        EXPECT_EQ(CurrencyMgr::getCoin(), leaves ? 460 : 500);
    }
}

TEST_F(TravelTest, TheOfferClockMovesByWholeIntervals) {
    Board().travel_interval = 7200;
    OpenGarden();
    // The stored time moves by multiples of the 7200 seconds between offers. 7100 is too early;
    // 7300 moves it two intervals, to 7100 seconds ahead of now; 15000 also two, to 600 ago; 21600
    // three, to now exactly.
    for (const auto& [passed, moved] : {std::pair{7100, 0}, {7300, 14400}, {15000, 14400}, {21600, 21600}}) {
        // An offer sets the friend who is to start, so the one from the case before is withdrawn
        // first.
        Travel().SetTravelStartRole(0);
        const std::string before = Ago(passed), after = Ago(passed - moved);
        Preferences::SetString(PrefsKey::TravelingMissionRequestTime, before);
        Frame();
        EXPECT_EQ(Preferences::GetString(PrefsKey::TravelingMissionRequestTime), after);
        EXPECT_EQ(Bag().travelingbackpackState, moved ? State::Mission : State::Idle);
    }
}

TEST_F(TravelTest, AClockSetBackByAYearMakesNoTripNorRestLastThatYear) {
    constexpr int year = 365 * 86400, hour = 3600;
    // Moves the clock forward or back as if the app had been in the background, then wakes the
    // app; the frame lets the manager catch up.
    const auto sleep = [this](int seconds) {
        Clock::SkipBackground(seconds);
        Stage::TellPause(false);
        Frame();
    };
    OpenGarden();
    Pack(1, 0, 0);
    Travel().StartTrip();
    Travel().SendTravellersAway();
    sleep(-year);
    // The three hours are counted from where the clock stands after going back: 10 seconds before
    // their end friend 1 is still away, and 11 seconds later home.
    sleep(3 * hour - 10);
    EXPECT_TRUE(CharacterMgr::IsAway(1));
    sleep(11);
    EXPECT_FALSE(CharacterMgr::IsAway(1));

    sleep(-year);
    sleep(hour + 1);
    EXPECT_EQ(Travel().waitSecond, 0);

    Travel().SetTravelStartRole(0);
    // A request time a year ahead would hold back offers for that whole year if it were taken as
    // it stands.
    Preferences::SetString(PrefsKey::TravelingMissionRequestTime, Ago(-year));
    Frame();
    sleep(hour + 1);
    EXPECT_NE(Travel().GetTravelStartRole(), 0) << "no offer has come";
}

// Friend 2 has left on another phone, for a fare, since this one was put away.
TEST_F(TravelTest, ALaterTripOfAnotherPhoneReplacesWhatWasGoingOnHere) {
    OpenGarden();
    UserInfo account;
    const auto join = [&](int left) {
        // The text holds departure, return and length in seconds. With 60, the other phone's
        // friends left a minute ago and are due in 10740 seconds.
        account.Fill({{"travelTime", Format("{}|{}|10800", Ago(left), Ago(left - 10800))},
                      {"travelrole", "2,2"},
                      {"travelRewardState", "1|0"},
                      {"curItem", "40|0|0|0|2"},
                      {"travelMissionID", 17}});
        // gather() meets the account first and must leave the other phone's later trip in it,
        // since apply() then reads the same object.
        TravelManager::Account().gather(account);
        TravelManager::Account().apply(account);
    };
    Pack(1, 0, 0);
    UITravelingBackpack::SetCurrentTravelMissionID(3);
    Travel().PayFare(40);
    Travel().StartTrip();
    Travel().SendTravellersAway();
    join(60);  // before this one: nothing changes
    EXPECT_EQ(std::pair(CharacterMgr::IsAway(1), CharacterMgr::IsAway(2)), std::pair(true, false));
    EXPECT_EQ(Preferences::GetInt(PrefsKey::TravelMissionID), 3);

    // After two seconds, a departure 1 second ago is later than the one from here, so its friends,
    // mission and fare replace these.
    Pass(2);
    join(1);
    EXPECT_EQ(std::pair(CharacterMgr::IsAway(1), CharacterMgr::IsAway(2)), std::pair(false, true));
    EXPECT_EQ(Preferences::GetInt(PrefsKey::TravelMissionID), 17);
    EXPECT_EQ(Travel().curCoin, 40);

    Travel().EndTripNow();
    Travel().ReturnWhenDue();
    Travel().SetTravelBackpackRewardState(0);
    const int coins = CurrencyMgr::getCoin();
    Travel().PayFare(40);
    Pass(2);
    join(0);
    EXPECT_EQ(CurrencyMgr::getCoin(), coins) << "that fare was for a trip that can't begin any more";

    // This phone sleeps until its trip is over. There a video ended it sooner, and they have left again.
    Travel().EndTripNow();
    Travel().ReturnWhenDue();
    Travel().SetTravelBackpackRewardState(0);
    Pack(1, 0, 0);
    Travel().StartTrip();
    Travel().SendTravellersAway();
    Clock::SkipBackground(4 * 3600);
    Stage::TellPause(false);
    Frame();
    // The trip from here began four hours ago and was over after three. The other began two hours
    // ago, so it is the later one and has an hour to run: friend 2 is away, and the backpack
    // waiting here is dropped.
    join(2 * 3600);
    EXPECT_EQ(std::pair(CharacterMgr::IsAway(1), CharacterMgr::IsAway(2)), std::pair(false, true));
    EXPECT_EQ(Travel().GetTravelBackpackRewardState(), 0) << "it was unpacked there";
}

// They left here; another phone of the player's saw them home, in time or for a video before, and unpacked.
TEST_F(TravelTest, ABackpackIsUnpackedOnOnePhoneOnly) {
    OpenGarden();
    UserInfo account;
    // The reward state says first whether a trip is running, then whether a backpack waits. From
    // the other phone, "0|0" thus means that it was unpacked there, and "0|1" that it still waits.
    const auto join = [&](int endedAgo, const char* rewardState) {
        account.Fill({{"travelTime", Format("|{}|0", Ago(endedAgo))},
                      {"travelrole", "3,"},
                      {"travelRewardState", rewardState},
                      {"curItem", "0|0|0|0|2"}});
        TravelManager::Account().gather(account);
        TravelManager::Account().apply(account);
        Frame();
    };
    constexpr int hour = 3600;
    struct {
        int asleep, endedAgo;
        const char* there;
        bool isOverHere;
    } const cases[] = {
        {4 * hour, hour, "0|0", true},  {4 * hour, 3 * hour, "0|0", true},  {hour, 60, "0|0", true},
        {4 * hour, hour, "0|1", false}, {4 * hour, 5 * hour, "0|0", false},  // the trip before
        {4 * hour, 10, "0|0", false}};                                       // another one
    // A return seen elsewhere belongs to this trip if it lies between departure and the time due.
    // Asleep for four hours, that is from 4 hours to 1 hour ago: 3 hours ago fits, 5 hours is too
    // early and 10 seconds too late. The account names friend 3 while friend 1 left here, so the
    // times decide, not the names.
    for (const auto& [asleep, endedAgo, there, isOverHere] : cases) {
        Travel().SetTravelBackpackRewardState(0);
        Pack(1, 0, 0);
        Travel().StartTrip();
        Travel().SendTravellersAway();
        Clock::SkipBackground(asleep);
        Stage::TellPause(false);
        Frame();
        join(endedAgo, there);
        SCOPED_TRACE(Format("{} {} {}", asleep, endedAgo, there));
        EXPECT_EQ(TravelStore::GetTravelRewardState(), isOverHere ? "0|0" : "0|1");
        EXPECT_FALSE(CharacterMgr::IsAway(1));
    }

    Travel().SetTravelBackpackRewardState(0);
    join(6 * hour, "0|1");  // long unpacked here
    EXPECT_EQ(TravelStore::GetTravelRewardState(), "0|0");
    join(0, "0|1");  // a trip that this phone has slept through
    EXPECT_EQ(TravelStore::GetTravelRewardState(), "0|1");

    Travel().SetTravelBackpackRewardState(0);
    Pack(1, 0, 0);
    Travel().StartTrip();
    Travel().SendTravellersAway();
    Travel().EndTripNow();
    Frame();
    join(hour, "0|0");  // the account has yet to hear of this one, and knows the one before
    EXPECT_EQ(TravelStore::GetTravelRewardState(), "0|1");
}

// The account last heard of the trip before two videos, one for the way home and one for the rest after it.
TEST_F(TravelTest, AnAccountThatIsBehindSendsNobodyAwayAgain) {
    OpenGarden();
    for (const bool wasBack : {false, true}) {
        UserInfo account;
        Pack(1, 0, 0);
        Travel().StartTrip();
        Travel().SendTravellersAway();
        // The account learns of the trip either while it runs or once the friends are back, and
        // misses what follows. Its old news must not start the trip again in the first case, nor
        // bring back the emptied backpack in the second.
        if (!wasBack) TravelManager::Account().gather(account);
        Pass(60);
        Travel().EndTripNow();
        Travel().ReturnWhenDue();
        if (wasBack) TravelManager::Account().gather(account);
        Travel().SetTravelBackpackRewardState(0);
        Travel().EndWaitNow();
        TravelManager::Account().gather(account);
        TravelManager::Account().apply(account);
        EXPECT_EQ(TravelStore::GetTravelRewardState(), "0|0") << wasBack;
        EXPECT_FALSE(CharacterMgr::IsAway(1));
    }
}

// SetUp turns the switch on. With it off, departure hides the bag, which comes back with the
// friends and their reward.
TEST_F(TravelTest, WithoutTheInspireSwitchTheBagLeavesWithThem) {
    Preferences::SetInt("travel_inspire_switch", 0);
    OpenGarden();
    OpenBag();
    Packing().OnLeaveBtnClick();
    EXPECT_FALSE(Shows("Backpack/Bag"));
    Travel().EndTripNow();
    Pass(0.1);
    EXPECT_TRUE(Shows("Backpack/Bag"));
    EXPECT_EQ(Bag().travelingbackpackState, State::Reward);
}

// Higher counts come first, and equal ones by id: 2 and 4 with three, 3 with one, 1 with none.
// AddTravelItem makes a snack known even with 0, while SetTravelItemNum doesn't, so 5 is missing
// despite its count of 9.
TEST_F(TravelTest, SnacksStandByCountAndThoseNeverFoundAreNotShown) {
    for (const auto& [snack, count] : {std::pair{1, 0}, {2, 3}, {3, 1}, {4, 3}})
        Travel().AddTravelItem(snack, count);
    Travel().SetTravelItemNum(5, 9);
    OpenGarden();
    OpenBag();
    Packing().OnFoodBtnClick();
    std::vector<int> shown;
    for (const auto& cell : Packing().node->GetAllInChildren<FoodItem>(false)) shown.push_back(cell->itemID);
    EXPECT_EQ(shown, (std::vector{2, 4, 3, 1}));
}

// With adverts off, whatever would cost a video must work at once: Watch gives 999 cakes, Skip
// ends the trip and DirectTravel ends the rest. No reward_trigger event may be logged on the way.
TEST_F(TravelTest, WithoutAdvertsSnacksTheWayHomeAndTheNextOfferComeAtOnce) {
    constexpr int cake = 8;
    Travel().SetItemUnlockState(cake, 1);
    OpenGarden();
    Board().allAdsEnableState = false;
    OpenBag();
    for (const char* button : {"Snack", "SnackCard/Watch"}) TapWhenThere(button);
    EXPECT_EQ(Travel().GetTravelItemNum(cake), 999);
    Packing().OnLeaveBtnClick();
    Pass(8);
    OpenBag();
    Stage::Find("TravelingPanel")->Get<TravelingPanel>()->Skip();
    Pass(1);
    EXPECT_EQ(Bag().travelingbackpackState, State::Reward);
    EXPECT_FALSE(Shows("TravelingPanel"));

    OpenBag();
    TapWhenThere("Take");
    Pass(2);
    OpenBag();
    Stage::Find("TravelNotReadyPanel")->Get<TravelNotReadyPanel>()->DirectTravel();
    Pass(1);
    EXPECT_TRUE(Shows("Leave") && !Shows("TravelNotReadyPanel"));
    EXPECT_EQ(Logged("reward_trigger"), 0);
}

TEST_F(TravelTest, WhatIsPackedCanBeTakenOutAgainAndAPurchaseBeDeclined) {
    Travel().AddTravelItem(3, 1);
    Travel().SetItemUnlockState(1, 1);
    OpenGarden();
    OpenBag();
    TapWhenThere("Fare");
    // If no fare had been taken here, the 500 coins at the end would prove nothing.
    ASSERT_LT(CurrencyMgr::getCoin(), 500);
    Packing().CancelMoneyBtnClick();
    for (const char* button : {"Snack", "SnackCard/Face"}) TapWhenThere(button);
    EXPECT_EQ(Travel().GetCurItem(), "0|3|0|0|2");
    for (const char* button : {"Snack", "SnackCard/Chosen", "SnackCard/Buy", "Offer/Cancel"})
        TapWhenThere(button);
    EXPECT_EQ(Travel().GetCurItem(), "0|0|0|0|2");
    EXPECT_EQ(std::pair(CurrencyMgr::getCoin(), Travel().GetTravelItemNum(1)), std::pair(500, 0));
    EXPECT_FALSE(Shows("BuySnack"));
}

TEST_F(TravelTest, WhileTheFriendsRestTheScreenCountsDownAndTheGuideCanBeRead) {
    Preferences::SetInt("travel_inspire_switch", 0);
    GlobalData::SetDictValue(MainURL().TRAVEL_GUIDE_URL, Shipped(MainURL().TRAVEL_GUIDE_URL));
    Game4Story::travelPassesOf = TravelStore::GetTravelUnlockGamepass;
    // The friends came home 600 seconds ago and rest for 3600, so 50 minutes are left. Opening the
    // screens takes a few seconds of that, hence 49:5 with the last digit left open.
    Travel().SetTravelMissionEndTime(Ago(600));
    OpenGarden();
    OpenBag();
    EXPECT_TRUE(TextOf("NotYet").starts_with("出发倒计时 00:49:5")) << TextOf("NotYet");
    EXPECT_FALSE(Shows("Leave"));
    TapWhenThere("NotYet");
    EXPECT_EQ(Packing().node->FindDeep("Tip")->GetInChildren<Text>()->GetText(), "旅行时间还未到");

    for (const int opened : {0, 1}) {
        Travel().SetTravelUnlockGamepass(1, opened);
        Packing().ShowTravelGuide();
        Pass(0.6);
        const std::string title =
            Stage::Root().GetInChildren<TravelGuideCell>()->node->FindDeep("Name")->Get<Text>()->GetText();
        EXPECT_TRUE(title.ends_with(Format("（{}/1）", opened))) << title;
        TapWhenThere("TravelGuideView/Panel/Close");  // in front of the packing
        EXPECT_FALSE(Shows("TravelGuideView"));
    }
}

TEST_F(TravelTest, ATripIsReportedFromTheBagToItsLevel) {
    Travel().AddTravelItem(4, 1);
    Travel().AddTravelItem(12, 1);
    for (const int item : {8, 11}) Travel().SetItemUnlockState(item, 1);  // none left: a cake for a video
    OpenGarden();
    calls.clear();
    OpenBag();
    for (const char* button : {"Snack", "SnackCard/Face", "Postcard", "PostcardCard/Face"})
        TapWhenThere(button);
    // Postcard 11 is known but out of stock, so the tap on its card ends in this tip; the trip
    // goes on with 12.
    EXPECT_EQ(Packing().node->FindDeep("Tip")->GetInChildren<Text>()->GetText(), "明信片数量不足");
    Travel().PackPostcard(12);
    ASSERT_TRUE(Shows("Snack/Packed"));
    EXPECT_FALSE(Shows("Snack/Add")) << "the plus of an empty place";
    Packing().OnLeaveBtnClick();
    EXPECT_TRUE(Shows("Snack/Add") && !Shows("Snack/Packed")) << "it has gone with them";
    Pass(5);
    OpenBag();
    Travel().EndTripNow();
    Pass(0.5);
    OpenBag();
    std::string events;
    // Keeps the travel events in the order they were logged, cutting off all up to and including "
    // travel_", which is 8 characters long.
    for (const std::string& call : calls)
        if (const size_t at = call.find(" travel_"); at != call.npos) events += call.substr(at + 8) + " ";
    EXPECT_EQ(events, "openbutton_click start loadingbutton_click getmission getreward getreward getreward ");
    for (const char* video : {"travelitem", "travelback"})
        EXPECT_EQ(Logged(Format("\"{}\"", video)), 2) << video << ": offered once, and passed over once";
}

// Asked for 0.2 seconds into its leaving, the screen turns back and the same node is returned, not
// a second one. The 1.6 seconds outlast the leaving, which must no longer take the screen or its
// flag away.
TEST_F(TravelTest, OpenedWhileItLeavesTheScreenComesBack) {
    OpenGarden();
    OpenBag();
    const Ref<Node> screen = Packing().node;
    Packing().OnClickCloseBtn();
    Pass(0.2);
    EXPECT_EQ(Panels::ShowTravelUIPanel(), screen);
    Pass(1.6);
    EXPECT_TRUE(Board().isPanelShowing);
    Tap("Leave");
    EXPECT_TRUE(Travel().IsTripRunning());
}

// The guide holds the map still while it shows the bag. With the bag moved far off it has to let
// go, or the player could not move the map to get back to it.
TEST_F(TravelTest, TheGuideLetsGoWhenTheBagIsOutOfSight) {
    Travel().SetFirstTravelState(TravelStore::firstTripToCome);
    OpenGarden();
    Pass(1.5);
    ASSERT_TRUE(TutorMgr::Get().showTravelTutor && !Guide::homeMapMoves);
    Bag().node->SetAnchoredPosition({160, -4000});
    Bag().showPackTutor();
    EXPECT_FALSE(TutorMgr::Get().showTravelTutor || TutorMgr::Get().show);
    EXPECT_TRUE(Guide::homeMapMoves);
}

}  // namespace
