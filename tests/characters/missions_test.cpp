/*
 * Follows a friend's mission from its choice to its reward: which one is drawn, how it is read,
 * paid, timed or taken up again after a restart, and where the friend stands meanwhile. Many tests
 * give the cat a table with one mission, open the house, then tap through the interface and skip
 * the clock. A restart rebuilds the scene and loads the same table again, so what survives it must
 * have been stored. The walking paths are checked on their own, without a house.
 */
#include <set>

#include "app/features.h"
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/motion/skeleton.h"
#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/missions/mission_store.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/tools/joined.h"
#include "game/level/props/property_btn.h"
#include "game/platform/adverts/reward_video_button.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/friends_fixture.h"

namespace {

using enum CharacterPosType;
using MissionManager::SelectMission;

class MissionsTest : public FriendsTest {
protected:
    static Json Row(MissionType type, const Json& more = Json::object()) {
        // The base row has id 7, a price of 30, a favour of 5 and a limit of 60 seconds, and the
        // sums in the tests rest on these. Its dialogue has three parts: greeting, request and
        // thanks. The update replaces whole keys, so a test names just what differs.
        Json row{{"missionid", 7},   {"missionstar", 1},      {"type", static_cast<int>(type)},
                 {"spendvalue", 30}, {"groupmission", "0"},   {"dialogue", "hello|please|thanks"},
                 {"rewardid", "1"},  {"reward_favorable", 5}, {"missionPosIndex", "2"},
                 {"missionTIme", 60}};
        row.update(more);
        return row;
    }
    // The cat's story is this one mission.
    void Ask(const Json& mission) {
        table = Json::array({mission});
        MoveIn(1);
        // A starting sum of 100 coins, set before the house opens. Later coin checks count from it
        // unless a test saves another sum.
        CurrencyMgr::SaveCoin(100);
        StartAnew();
    }
    // Only the device's memory is left.
    void StartAnew() {
        Build("");
        // The second field is the friend's story list. Its numbers are rows of the table counted
        // from 1, not mission ids: here "1" finds the mission with id 7.
        MissionManager::Load(table, {{"1", "1", "", ""}});
        OpenHouse();
    }
    void ReadRequest() {
        TapWhenThere("Ask");
        // The answers may already be on show when a request was read before. Otherwise one more
        // tap leads from the greeting to the request, and the check below makes sure that the
        // second part is reached before a test taps Go or Wait.
        if (!Shows("Answers")) TapWhenThere("Dialogue/Open");
        ASSERT_EQ(TextOf("Open/Words"), "please");
    }
    void Sleep(int seconds) {
        // Skipping moves the clock without running the game. The frame after it lets the game
        // notice what has run out, so tests that want to look before that call SkipBackground
        // alone.
        Clock::SkipBackground(seconds);
        Frame();
    }

    // Filled by Ask and loaded again by StartAnew, so that a restart meets the same missions.
    Json table;
};

// ---- choosing

TEST_F(MissionsTest, TheStoryGoesOnWhenTheStarsAllowAndSideMissionsFillTheGaps) {
    const auto next = [] {
        const MissionPtr mission = SelectMission("2");
        // Ended at once, so that the next call chooses afresh instead of meeting a mission that
        // still runs.
        mission->End();
        return mission->data.missionid;
    };
    Board().allStarCount = 37;
    // With 37 stars the story gives 22 and 23 and then has to wait, so the third draw is a side
    // mission with an id from 28 on. The stored story place stays at 2 meanwhile, and the 38th
    // star brings 24, the next in the story.
    EXPECT_EQ(next(), 22);
    EXPECT_EQ(next(), 23);
    EXPECT_GE(next(), 28);
    EXPECT_EQ(Preferences::GetInt("2MainMission"), 2);
    Board().allStarCount = 38;
    EXPECT_EQ(next(), 24);
}

TEST_F(MissionsTest, EveryShippedSideAndTravelMissionCanBeDrawnAndNoDrawComesUpEmpty) {
    Board().allStarCount = 35;
    std::set<int> drawn;
    for (const std::string role : {"1", "2", "3"}) {
        // Moves the story on before the draws. A story mission among them would spoil the
        // comparison of counts at the end.
        MissionManager::setcurMainMission(role, 5);
        for (int level = 0; level <= 5; level++) {
            Roles().SetRoleFavorableLevel(std::stoi(role), level);
            // Chance decides what comes, hence the many draws: 3 friends, 6 levels and 60 rounds
            // make 1080 draws of each sort.
            for (int draw = 0; draw < 60; draw++)
                for (const MissionPtr& mission :
                     {SelectMission(role), MissionManager::SelectTravelMission(role)}) {
                    ASSERT_TRUE(mission);
                    // The friend's level limits the stars of a mission: level 0 allows 1, level 2
                    // allows 3, and from level 3 on up to 5 are allowed.
                    EXPECT_LE(mission->data.missionstar, level < 3 ? level + 1 : 5);
                    drawn.insert(mission->data.missionid);
                    mission->End();
                }
        }
    }
    size_t shipped = 0;
    for (const Json& friends : ParseJson(Shipped(MainURL().ROLEMISSION_CONFIG_URL)))
        for (const char* kind : {"sideMission", "travelMission"})
            shipped += Joined::Split(TextIn(friends, kind), '|').size();
    // One side counts different ids, the other the entries of the shipped lists. They are equal
    // when each entry has come up and none stands twice, be it in one list or in two friends'
    // lists.
    EXPECT_EQ(drawn.size(), shipped);
}

TEST_F(MissionsTest, CoinsAreAskedForFrom35StarsOnUnlessNothingElseIsLeft) {
    const Json rows{Row(MissionType::SpendMoney), Row(MissionType::Dialogue, {{"missionid", 8}})};
    const auto coinMissions = [&](int stars, const char* pool) {
        MissionManager::Load(rows, {{"1", "", pool, ""}});
        Board().allStarCount = stars;
        int count = 0;
        // The pool's numbers are rows, not ids: 1 is the coin mission with id 7, 2 the dialogue
        // with id 8. CostsCoins counts as 0 or 1.
        for (int draw = 0; draw < 100; draw++) count += SelectMission("1")->data.CostsCoins();
        return count;
    };
    // Half of the pool costs coins. At 34 stars such a mission may still slip through, but fewer
    // than 3 times in 100; at 35 it must come more than 30 times. A pool that holds nothing else
    // gives it each time, whatever the stars.
    EXPECT_LT(coinMissions(34, "1|2|1|2|1|2|1|2"), 3);
    EXPECT_GT(coinMissions(35, "1|2|1|2|1|2|1|2"), 30);
    EXPECT_EQ(coinMissions(34, "1"), 100);
}

TEST_F(MissionsTest, OnePaymentCompletesOnlyThePayersMission) {
    // Two places for one mission, because both friends draw the same row and must not stand on the
    // same spot.
    MissionManager::Load(Json::array({Row(MissionType::SpendMoney, {{"missionPosIndex", "0|1"}})}),
                         {{"1", "1", "", ""}, {"2", "1", "", ""}});
    CurrencyMgr::SaveCoin(100);
    const MissionPtr cats = SelectMission("1"), pandas = SelectMission("2");
    EXPECT_NE(cats->currentMissionPosIndex, pandas->currentMissionPosIndex);
    pandas->Pay();
    EXPECT_TRUE(pandas->complete && !cats->complete);
    // Both copies have id 7. After the panda's payment the lookup must still find the cat's unpaid
    // one.
    EXPECT_EQ(MissionManager::getCurMission(7, 1, false), cats);
}

TEST_F(MissionsTest, TheCoinPictureShowsWhoPays) {
    // The picture depends on the payer and on who comes along: the panda alone gives 1, the panda
    // with the cat 3, and the cat with both others 6. A row counts as a group mission just when it
    // names others.
    for (const auto& [holder, others, icon] :
         {std::tuple{"2", "", 1}, {"2", "1", 3}, {"1", "3", 4}, {"3", "2", 5}, {"1", "2|3", 6}}) {
        Mission mission(MissionData(
            Row(MissionType::SpendMoney, {{"groupmission", *others ? "1" : "0"}, {"otherroleid", others}})));
        // No draw has handed this mission to a friend, so the holder is set by hand before the
        // picture is asked for.
        mission.roleId = holder;
        EXPECT_EQ(mission.getNeedMoneyIcon(), icon) << holder << " with " << others;
    }
}

// ---- from request to favour

TEST_F(MissionsTest, ShoppingIsPaidOnceAndRewardedOnceWheneverTheAppDies) {
    Ask(Row(MissionType::SpendMoney));
    // One coin short of the price of 30, so Go must leave the mission open.
    CurrencyMgr::SaveCoin(29);
    ReadRequest();
    TapWhenThere("Go");
    EXPECT_FALSE(Friend(1).mission->complete);
    StartAnew();
    CurrencyMgr::SaveCoin(100);
    ReadRequest();
    // The button is kept and pressed twice in a row, like a double tap. Of the 100 coins just 30
    // may go.
    const Ref<Button> go = Stage::Find("Go")->Get<Button>();
    go->Press();
    go->Press();
    EXPECT_EQ(CurrencyMgr::getCoin(), 70);

    // An hour is far beyond the limit of 60 seconds. A mission that is paid must still be there
    // with its thanks after the restart.
    Sleep(3600);
    StartAnew();
    Pass(0.3);
    EXPECT_EQ(TextOf("Open/Words"), "thanks");
    const Ref<Button> collect = Stage::Find("Dialogue/Open")->Get<Button>();
    collect->Press();
    collect->Press();
    // The restart follows the presses without a frame between them, so the reward must be stored
    // the moment the button is pressed.
    StartAnew();
    EXPECT_FALSE(Friend(1).mission);
    // The 70 coins that were left and 40 from the reward. A second credit would show here, in the
    // favour and in the log.
    EXPECT_EQ(CurrencyMgr::getCoin(), 110);
    EXPECT_EQ(Roles().GetRoleFavorable(1), 5);
    EXPECT_EQ(Logged("mission complete: 7"), 1);
}

TEST_F(MissionsTest, FurnitureMustBeInPlaceAndTheThanksFoldIntoAPresent) {
    Ask(Row(MissionType::UseDecorate, {{"checkdecorate", "room1|bed|bed2"}}));
    ReadRequest();
    TapWhenThere("Go");
    EXPECT_FALSE(Friend(1).mission->complete);
    // The key joins the first two parts of checkdecorate, room1 and bed, and the value is the
    // third, bed2. Until it is stored, Go must not complete the mission.
    Preferences::SetString("Dspriteroom1bed", "bed2");
    Pass(2);
    TapWhenThere("Go");
    // Nobody touches the thanks for ten seconds. After that they are collected from the floating
    // present instead of the dialogue.
    Pass(10);
    TapWhenThere("Floating/Done");
    TapWhenThere("Take");
    Pass(0.9);
    EXPECT_EQ(TextOf("Heart/More"), "+5");
    Pass(0.9);
    EXPECT_FLOAT_EQ(Stage::Find("Heart/Glass/Inside/Wave1")->AnchoredPosition().y, -210) << "half full";
}

TEST_F(MissionsTest, TimeRunsOutAfterTheLimitButNotWhileThePlayerReadsOrPlays) {
    Ask(Row(MissionType::DarkLevel));
    Sleep(30);
    // 30 of the 60 seconds are gone, hence half.
    EXPECT_NEAR(Stage::Find("Time/Fill")->Get<Image>()->Fill(), 0.5, 0.04);
    ReadRequest();
    // These 500 seconds pass while the request is open and must not count. After Wait the mission
    // is about 32 seconds old: the 30 from before and the little that the taps took.
    Sleep(500);
    TapWhenThere("Wait");
    EXPECT_NEAR(Friend(1).GetLastMissionTime(), 32, 2);

    // The level is bracketed by these two calls, and the 200 seconds between them don't count
    // against the limit.
    Friend(1).mission->startMissionLv();
    Clock::SkipBackground(200);
    Friend(1).mission->endMissionLv();
    OpenHouse();
    OpenHouse();  // the level's time is given back once
    ASSERT_NEAR(Friend(1).GetLastMissionTime(), 34, 3);
    ReadRequest();
    TapWhenThere("Wait");

    // Skips exactly what is missing to 60. The limit itself is still in time, and one second more
    // ends the mission.
    Clock::SkipBackground(60 - Friend(1).GetLastMissionTime());
    EXPECT_FALSE(Friend(1).CheckMissionTime(60));
    Sleep(1);
    EXPECT_FALSE(Friend(1).mission || Shows("Dialogue") || MissionStore::MissionOf(1));
    // The end must also free the spot and take the friend off the bubble's list, not just drop the
    // mission.
    EXPECT_TRUE(MissionManager::posIndexes.empty() && MissionBubble::Get().rolesHasMission.empty());
    Pass(3);
    EXPECT_EQ(Friend(1).characterState, CharacterState::Idle);
    EXPECT_EQ(Roles().GetRoleFavorable(1), 0);
}

TEST_F(MissionsTest, AfterAClockSetBackMissionsAndPausesAreAsLongAsEver) {
    Ask(Row(MissionType::DarkLevel));
    // The clock now stands a year before the mission began. The mission must neither end at once
    // nor last a year longer: 61 seconds from here finish it.
    Clock::SkipBackground(-365 * 86400);
    Frame();
    EXPECT_TRUE(Friend(1).mission);
    Sleep(61);
    EXPECT_FALSE(Friend(1).mission);

    // The same for the pause after a mission: a stamp that lies in the future must not stretch it
    // beyond its usual length.
    MissionStore::StampEnd(1);
    Clock::SkipBackground(-365 * 86400);
    EXPECT_FALSE(Friend(1).CheckMissionTimeInterval());
    Clock::SkipBackground(Board().nextMissionTimeInterval + 2);
    EXPECT_TRUE(Friend(1).CheckMissionTimeInterval());
}

TEST_F(MissionsTest, TheBetIsPaidOnceAndItsBallsSurviveARestart) {
    Ask(Row(MissionType::BuyLottery, {{"spendvalue", 100}}));
    ReadRequest();
    TapWhenThere("Go");
    Tap("Panel/Begin");
    // The second tap must neither pay again nor add a ball, so one ball is stored and three draws
    // are left.
    Tap("Panel/Begin");
    Pass(2);
    EXPECT_EQ(TextOf("Panel/Left"), "剩余抽奖次数: 3");
    EXPECT_EQ(MissionStore::BallsOf(1)->size(), 1u);

    const auto comeBackWith = [&](const std::vector<int>& balls) {
        // The balls are written straight into the store, so a chosen draw can be continued without
        // playing it. The hour that follows shows that a mission with its bet paid doesn't run
        // out.
        MissionStore::SetBalls(1, balls);
        Sleep(3600);
        StartAnew();
        ReadRequest();
        TapWhenThere("Go");
    };
    comeBackWith({3});
    EXPECT_TRUE(Shows("Panel/Begin") && !Shows("Enough") && !Shows("Again")) << "nothing to stop for yet";
    // From the second ball on the player may stop or draw again. With the fourth there is nothing
    // left to draw and the winnings must be collected.
    comeBackWith({3, 1});
    EXPECT_TRUE(!Shows("Panel/Begin") && Shows("Enough") && Shows("Again"));
    comeBackWith({1, 3, 2, 2});
    EXPECT_EQ(TextOf("Winnings/Row"), "250");
    EXPECT_TRUE(Shows("Times") && !Shows("Again") && !Shows("Panel/Left"));
    TapWhenThere("Collect");
    // The bet of 100 took the 100 coins held at the start, so the 750 come from the four balls.
    EXPECT_EQ(CurrencyMgr::getCoin(), 750);
    EXPECT_EQ(TextOf("Open/Words"), "thanks");
}

TEST_F(MissionsTest, TheDevelopersWindowEndsAMissionWithoutItsReward) {
    Board().IsOpenGM = true;
    Ask(Row(MissionType::SpendMoney));
    // The panda's button is tapped as well, though just the cat has a mission, and must do no
    // harm.
    for (const char* button : {"GMWindow/Open", "EndPanda", "EndCat"}) TapWhenThere(button);
    EXPECT_FALSE(Friend(1).mission || Shows("Dialogue") || MissionStore::MissionOf(1));
    EXPECT_TRUE(MissionManager::posIndexes.empty() && MissionBubble::Get().rolesHasMission.empty());
    EXPECT_EQ(std::pair(CurrencyMgr::getCoin(), Roles().GetRoleFavorable(1)), std::pair(100, 0));
    // Ending it this way starts the usual pause too, so the next mission isn't due at once.
    EXPECT_FALSE(Friend(1).CheckMissionTimeInterval());
}

TEST_F(MissionsTest, AFriendWhoHasNotMovedInAppearsForAMissionAndVanishesAfterIt) {
    MissionManager::Load(Json::array({Row(MissionType::Dialogue)}), {{"2", "1", "", ""}});
    MoveIn(1);
    // Unlocked but not moved in: this friend may ask for things without living in the house.
    Roles().SetRoleState(2, RoleManager::Unlocked);
    MissionStore::StampEnd(2);
    OpenHouse(32);
    const auto place = [] { return Friend(2).node->AnchoredPosition(); };
    // The place far outside the picture where a friend waits who isn't in the house.
    EXPECT_EQ(place(), (Vec2{-10000, 0}));
    // The pause stamped above is over after 61 seconds, and the mission brings the friend to its
    // spot, index 2. Another 61 seconds without an answer send the friend away again.
    Sleep(61);
    EXPECT_EQ(place(), CharacterMgr::GetPosByType(GardenRight));
    Pass(2);
    EXPECT_TRUE(CharacterMgr::Instance->GetCharacterMissionState(2));
    Sleep(61);
    Pass(5);
    EXPECT_EQ(place(), (Vec2{-10000, 0}));
    EXPECT_TRUE(CharacterMgr::Instance->GetRoleState(2));
}

TEST_F(MissionsTest, ANewcomerStaysForTheThanksAndTheHeartsAndThenLivesHere) {
    LoadTestChapters();
    MissionManager::Load(Json::array({Row(MissionType::Dialogue)}), {{"2", "1", "", ""}});
    MoveIn(1);
    Roles().SetRoleState(2, RoleManager::Unlocked);
    // The first step is set to 5, which is just what this mission brings. So the reward raises the
    // level and lets the friend move in.
    Roles().GetRoleData(2).favorableLevel = {5, 30};
    OpenHouse(32);
    for (const char* next : {"Ask", "Dialogue/Open", "Dialogue/Open", "Dialogue/Open"}) TapWhenThere(next);
    // Kept to show that the friend doesn't leave the spot while the thanks, the pop-up and the
    // hearts are still running.
    const Vec2 spot = Friend(2).node->AnchoredPosition();
    Pass(5);
    TapWhenThere("Take");
    Pass(3);
    EXPECT_FALSE(Shows("Heart/More")) << "behind the pop-up of the level that it has opened";
    TapWhenThere("GameReceivedPanel/Body/Ok");
    Pass(1);
    EXPECT_EQ(TextOf("Heart/More"), "+5");
    EXPECT_EQ(Friend(2).node->AnchoredPosition(), spot);
    Pass(3);
    EXPECT_EQ(Friend(2).characterFavorabilityState, CharacterFavorabilityState::Resident);
    EXPECT_NE(Friend(2).node->AnchoredPosition(), (Vec2{-10000, 0}));
}

TEST_F(MissionsTest, AGuestIsThankedOnceAndRestsBeforeTheNextWish) {
    MissionManager::Load(Json::array({Row(MissionType::Dialogue)}), {{"2", "1", "", ""}});
    MoveIn(1);
    Roles().SetRoleState(2, RoleManager::Unlocked);
    // The first step lies at 50, out of reach for a favour of 5. The friend stays a guest and must
    // go back out of sight after the thanks.
    Roles().GetRoleData(2).favorableLevel = {50, 90};
    OpenHouse(32);
    for (const char* next : {"Ask", "Dialogue/Open", "Dialogue/Open", "Dialogue/Open", "Take"})
        TapWhenThere(next);
    Pass(12);
    EXPECT_EQ(Friend(2).characterState, CharacterState::Rest);
    EXPECT_EQ(Friend(2).node->AnchoredPosition(), (Vec2{-10000, 0}));
    EXPECT_TRUE(CharacterMgr::Instance->GetRoleState(2));
}

TEST_F(MissionsTest, ALotteryVideoBringsTheNextBall) {
    Ask(Row(MissionType::BuyLottery, {{"spendvalue", 100}}));
    ReadRequest();
    TapWhenThere("Go");
    RegisterFeatures();
    const float lastAdvert = Board().lastADSTime;
    const Ref<Node> button = Node::Make("Video");
    button->Add<RewardVideoButton>();
    // The end of the video is reported directly, so no advert has to play.
    button->Add<PropertyBtn>()->RewardVideoCompleted(RewardType::lottery);
    Pass(2);
    // Begin was never tapped here: the ball came from the video alone and leaves 3 of 4. The video
    // is no present, so no reward panel opens, and it leaves the time of the last advert alone.
    EXPECT_EQ(TextOf("Panel/Left"), "剩余抽奖次数: 3");
    EXPECT_FALSE(Shows("GetRewardPanel"));
    EXPECT_EQ(Board().lastADSTime, lastAdvert);
}

// ---- on the map

TEST(WalkingPaths, LeadOverTheForkAndThroughTheDoors) {
    // A leg names a point to walk to and, where that is a door, the point at which the friend
    // comes out. From the first floor to the left of the garden: walk to (125, 1758), come out at
    // the steps, then walk to the fork. The destination itself isn't listed, so an empty list
    // means a straight walk.
    constexpr Vec2 fork{-13, 452}, steps{494, 647};
    struct {
        CharacterPosType from, to;
        std::vector<CharacterMoveInfo> legs;
    } const ways[] = {{SecondFloor, FirstFloor, {}},
                      {FirstFloor, GardenLeft, {{{125, 1758}, steps}, {fork}}},
                      {ThirdFloor, GardenRight, {{{205, 2639}, steps}}},
                      {GardenLeft, Roof, {{fork}, {steps, Vec2{-228, 3465}}}},
                      {GardenRight, SecondFloor, {{steps, Vec2{-98, 992}}}},
                      {Roof, ThirdFloor, {{{-228, 3465}, Vec2{205, 2639}}}},
                      {GardenRight, GardenMiddle, {{fork}}},
                      {GardenLeft, GardenMiddle, {}}};
    for (const auto& [from, to, legs] : ways)
        EXPECT_TRUE(WalkingPaths::Between(from, to, fork) == legs) << int(from) << " to " << int(to);
}

TEST_F(MissionsTest, AFriendRestsThenWalksToTheSpotAndARestartOnTheWayLosesNothing) {
    // Stamped before the house opens, so that the cat begins with the pause between missions.
    MissionStore::StampEnd(1);
    Ask(Row(MissionType::Dialogue, {{"missionPosIndex", "0|1"}}));
    EXPECT_EQ(Friend(1).node->AnchoredPosition(), (Vec2{-148, 1742}));
    // 58 seconds are still within the pause, and the 3 that follow end it.
    Sleep(58);
    EXPECT_FALSE(Friend(1).mission);
    Sleep(3);
    Pass(1);
    // From -148 to about -50 within a second, on the way to the door. While the tweens are paused
    // a further second must change nothing.
    EXPECT_NEAR(Friend(1).node->AnchoredPosition().x, -50, 4);
    CharacterMgr::Instance->PauseTween();
    Pass(1);
    EXPECT_NEAR(Friend(1).node->AnchoredPosition().x, -50, 4);
    CharacterMgr::Instance->PlayTween();
    Pass(4);
    // The way leads from x 494 to -13, to the left, which a negative scale shows.
    EXPECT_LT(Friend(1).node->Scale().x, 0) << "from the steps to the fork";

    const CharacterPosType spot = Friend(1).mission->currentMissionPosIndex;
    for (int restart = 0; restart < 3; restart++) {
        // A restart doesn't resume the walk. The friend stands at the chosen spot at once, and the
        // stored mission and spot must come through repeated restarts unchanged.
        StartAnew();
        EXPECT_EQ(Friend(1).node->AnchoredPosition(), CharacterMgr::GetPosByType(spot));
        EXPECT_EQ(Preferences::GetInt("currentMissionIDWithRole_1"), 7);
    }
}

TEST_F(MissionsTest, OutfitsGoToTheFriendWhomTheyAreMeantFor) {
    Ask(Row(MissionType::Dialogue));
    // Made just when no other one exists, since it is reached through a single Instance.
    if (!SkinDataMgr::Instance) Node::Make("Outfits")->Add<SkinDataMgr>();
    for (const char* role : {"2", "cat"}) CharacterMgr::Instance->ChangeSkinByIdAndName(role, "hat");
    CharacterMgr::Instance->RandomChangeSkin();
    EXPECT_EQ(Logged("config is error"), 1) << "the panda isn't there";
    EXPECT_EQ(Logged("role 1 config is error ====>Hair_0"), 1);
    EXPECT_EQ(Logged("roleID is Error===>cat"), 1);

    const Ref<CharacterAnimController> figure = Friend(1).node->GetInChildren<CharacterAnimController>();
    figure->DoZouBei();
    CharacterMgr::Instance->ResetSkin();
    // Taking the outfit off must not interrupt the animation that is playing.
    EXPECT_EQ(Friend(1).node->GetInChildren<Skeleton>()->Playing(), "zou-bei");
}

TEST_F(MissionsTest, AFriendOnATripIsNotSeenAndAsksForNothing) {
    // Set through the static call because the house isn't built yet. The later changes go to the
    // instance.
    CharacterMgr::StaticSetCharacterTravelState({1}, 1);
    Ask(Row(MissionType::Dialogue));
    Pass(1);
    EXPECT_EQ(Friend(1).node->Scale(), Vec2{});
    EXPECT_FALSE(Friend(1).mission);
    CharacterMgr::Instance->SetCharacterTravelState({1}, 0);
    TapWhenThere("Ask");
    // A trip while the request is open: coming back must restore the size and the direction. The
    // figure is mirrored, but its words must keep a positive scale to stay readable.
    for (const int state : {1, 0}) CharacterMgr::Instance->SetCharacterTravelState({1}, state);
    EXPECT_EQ(Friend(1).node->Scale(), (Vec2{-1, 1}));
    EXPECT_GT(Stage::Find("Open/Words")->WorldScale().x, 0);
}

TEST_F(MissionsTest, AGroupBeginsWhenAllHaveArrivedAndAllGrowFonder) {
    // Each entry of missionPos is a friend followed by x and y, so the panda has to arrive at
    // (-400, 500).
    MissionManager::Load(Json::array({Row(MissionType::Dialogue, {{"groupmission", "1"},
                                                                  {"otherroleid", "2"},
                                                                  {"missionPos", "1,300,500|2,-400,500"}})}),
                         {{"1", "1", "", ""}});
    MoveIn(2);
    MissionStore::StampEnd(1);
    OpenHouse();
    Sleep(61);
    TapWhenThere("Ask");
    EXPECT_EQ(Friend(2).node->AnchoredPosition(), (Vec2{-400, 500}));
    for (const char* next : {"Dialogue/Open", "Dialogue/Open", "Dialogue/Open", "Take"}) TapWhenThere(next);
    Pass(2);
    // The favour of 5 goes to each member in full, it isn't shared out.
    EXPECT_EQ(Roles().GetFavorableArray(), "5|5|0|0|0|0");
    EXPECT_FALSE(Friend(1).mission || Friend(2).mission);
}

TEST_F(MissionsTest, TheBadgeShowsWhoWaitsUntilAnotherPlayerLogsIn) {
    MoveIn(2);
    OpenHouse(32);
    EXPECT_FALSE(Shows("MissionBadge"));
    TapWhenThere("FindTab/Face");
    EXPECT_EQ(Stage::Find("MissionBadge/Back")->Size(), (Vec2{194, 146}));
    // With the cat on a trip the panda moves up to the first place. When the trip ends both faces
    // are back.
    MissionBubble::Get().OnTravel({"1"});
    EXPECT_EQ(Stage::Find("Faces/First")->Get<Image>()->GetSprite().name, "face2");
    MissionBubble::Get().TravelFinish();
    EXPECT_EQ(Stage::Find("Faces/Second")->AnchoredPosition().x, 20);

    // Clearing the account's section is what a change of player does, and the stored missions must
    // go with the badge.
    MissionManager::Account().clear();
    Pass(0.1);
    EXPECT_FALSE(Shows("MissionBadge") || MissionStore::MissionOf(1) || MissionStore::MissionOf(2));
}

}  // namespace
