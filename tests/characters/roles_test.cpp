/*
 * Checks how favour and stars bring friends into the house, first by calling the role manager
 * directly, then by tapping through the house's screens. Favour sets a friend's level, is part of
 * what lets the next friend in, and opens chapter levels whose news waits as red dots until the
 * friend's tab is opened. The screen tests put friends, favour and chapters into the shared
 * managers, then let time pass until the panels appear.
 */
#include "engine/draw/image.h"
#include "engine/scene/screen.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/characters/roles/role_game_item.h"
#include "game/characters/roles/role_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/travel_tables.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/friends_fixture.h"

namespace {

using RolesTest = FriendsTest;

// The progress holds the level, the points gained since its threshold and the points from there to
// the next. With thresholds 10, 30 and 60, a favour of 59 is level 2 with 59 - 30 = 29 of 60 - 30
// = 30 points. At 60 no threshold is left, and the points read 0 of 60.
TEST_F(RolesTest, FavourMakesLevels) {
    RoleItemData& cat = Roles().GetRoleData(1);
    cat.favorableLevel = {10, 30, 60};
    struct {
        int favour;
        FavourProgress progress;
        int state;
    } const cases[] = {{5, {0, 5, 10}, 0}, {10, {1, 0, 20}, 1}, {59, {2, 29, 30}, 1}, {60, {3, 0, 60}, 0}};
    for (const auto& [favour, progress, state] : cases) {
        // The update itself changes the state, to 1 at favour 10 and 59, so it is put back before
        // the next case.
        Roles().SetRoleState(1, RoleManager::Unlocked);
        Roles().SetRoleFavorable(1, favour);
        EXPECT_EQ(Roles().UpdateRoleFavorableLevel(cat), progress) << favour;
        EXPECT_EQ(Roles().GetRoleFavorableLevel(1), progress.level);
        EXPECT_EQ(Roles().GetRoleLockState(1), state) << favour;
    }
}

// A newcomer needs both conditions: 99 stars with favour 9 bring nobody, nor do 31 stars with
// favour 10. Two equal steps bring friend 2 and then friend 3, because a call lets in one friend
// at a time.
TEST_F(RolesTest, FriendsMoveInOneAfterTheOtherAndEachOnce) {
    struct {
        int stars, favourOfAll, newcomer;
    } const steps[] = {{15, 0, 0},  {16, 0, 1},  {99, 9, 0},    {31, 10, 0},
                       {99, 10, 2}, {99, 10, 3}, {9999, 10, 4}, {9999, 10, 0}};
    for (const auto& [stars, favour, newcomer] : steps) {
        Board().allStarCount = stars;
        for (int role = 1; role <= 3; role++) Roles().SetRoleFavorable(role, favour);
        EXPECT_EQ(Roles().CheckUnlockRole(), newcomer) << stars << " " << favour;
    }
    EXPECT_EQ(Roles().GetAllRoleLockState(), "0|0|0|0|-1|-1|3");
}

TEST_F(RolesTest, AnAccountBringsItsFriendsAndLeavesTheFormerPlayersNewsBehind) {
    const AccountSection section = RoleManager::Account();
    // This news belongs to whoever played before. It has to be dropped when the account changes,
    // or the red dot would show for the new player.
    Roles().SetRoleRedDotState(2, 1);
    Roles().SetUnlockGamePass(2, 0);
    LoginState::isLogin = true;
    // The record has three favours for six friends and a last lock entry of 9. The next write
    // fills the missing favours with 0 and puts 2 in place of the 9.
    Record().favorableAry = "45|12|3";
    Record().roleLockState = "1|0|-1|-1|-1|-1|9";
    section.clear();
    section.apply(Record());
    Roles().CheckUnlockGamePass();
    EXPECT_TRUE(Roles().gamePassDic.empty() && !Roles().GetHomeRoleRedDotState());

    Roles().AddRoleFavorable(2, 5);
    EXPECT_EQ(Record().favorableAry.Get(), "45|17|3|0|0|0");
    EXPECT_EQ(Record().favorableLevelAry.Get(), "0|0|0|0|0|0");
    EXPECT_EQ(Record().roleLockState.Get(), "1|0|-1|-1|-1|-1|2");
}

TEST_F(RolesTest, TheyAreSetUpOnceWhicheverPageOpensFirst) {
    // With these entries gone, the first OpenHome sets the friends up. Favour given after that
    // must outlive the second OpenHome, which would wipe it by setting them up again.
    Preferences::Delete("firstIntroduction");
    Preferences::Delete("roleState1");
    LevelLists::game9List = Levels("g9-", 2);
    HomeUI::SetUIState(HomeUIState::NewUINewUser);
    OpenHome();
    EXPECT_EQ(Board().curGameIndex, 9);
    EXPECT_EQ(Roles().GetRoleUnlockNum(), 0);
    Roles().SetRoleFavorable(1, 5);
    OpenHome();
    EXPECT_EQ(Roles().GetRoleFavorable(1), 5);
}

TEST_F(RolesTest, WithoutATableNobodyMovesIn) {
    EXPECT_ANY_THROW(MyDataSourceMgr::LoadRoleData(""));
    EXPECT_EQ(Roles().GetRoleData(7).roleID, 6);
    // The row has an id and nothing else. Its star condition reads 30, yet 99 stars let nobody in.
    MyDataSourceMgr::LoadRoleData(R"([{"role_id": 1}])");
    Board().allStarCount = 99;
    EXPECT_EQ(Roles().GetRoleData(1).conditionStar, 30);
    EXPECT_EQ(Roles().CheckUnlockRole(), 0);
}

// ---- on the screen

TEST_F(RolesTest, TheGuideLeadsThroughTwoTalksToTheFirstLevel) {
    // With chapters loaded, the favour from the talks opens a level; that brings the
    // GameReceivedPanel and the part of the guide that follows it.
    LoadTestChapters();
    OpenHouse(16);
    TapWhenThere("UIRoleGuide/Panel/Next");
    for (int talk = 0; talk < 2; talk++) {
        TapWhenThere("Ask");
        EXPECT_TRUE(TutorMgr::Get().show && HomeController::isInTutorial && !Guide::homeMapMoves);
        Pass(11);  // it waits, however slowly the player reads
        for (int tap = 0; tap < 3; tap++) TapWhenThere("Dialogue/Open");
        Pass(4);  // the next talk is there before the reward is put away
        TapWhenThere("Take");
    }
    TapWhenThere("GameReceivedPanel/Body/Ok");
    EXPECT_EQ(TextOf("TipWords"), "亲密和角色故事关卡都在这里哦～");
    EXPECT_TRUE(Shows("Roles/redDot"));
    TapWhenThere("Roles");
    Pass(0.5);
    EXPECT_TRUE(TutorMgr::Get().show);
    TapWhenThere("Card1/Face");
    EXPECT_TRUE(!TutorMgr::Get().show && !HomeController::isInTutorial && Guide::homeMapMoves);
    AddScene("GameScene4", "Story\n");
    TapWhenThere("Large/Play");
    EXPECT_EQ(Board().templateName, "g4-21-01");
    EXPECT_FALSE(Board().roleUIOpen || Board().isPanelShowing);
}

// No chapters are loaded, so the favour opens nothing and no GameReceivedPanel appears. The guide
// has no later step to wait for and must end with the second Take.
TEST_F(RolesTest, TheGuideEndsAlsoWhenNoLevelOpens) {
    OpenHouse(16);
    TapWhenThere("UIRoleGuide/Panel/Next");
    for (int talk = 0; talk < 2; talk++)
        for (const char* next : {"Ask", "Dialogue/Open", "Dialogue/Open", "Dialogue/Open", "Take"})
            TapWhenThere(next);
    EXPECT_TRUE(!TutorMgr::Get().show && !HomeController::isInTutorial && Guide::homeMapMoves);
}

TEST_F(RolesTest, TheNextFriendIsIntroducedOnce) {
    MoveIn(1);
    Roles().SetRoleFavorable(1, 10);
    OpenHouse(32);
    TapWhenThere("UIUnlockRolePanel/Panel/Next");
    EXPECT_TRUE(Shows("Panda/Speech/Dialogue"));
    OpenHouse(32);
    EXPECT_FALSE(Shows("UIUnlockRolePanel") || Shows("UIRoleGuide"));
    EXPECT_EQ(Preferences::GetString("unlockRoleID"), "1,2");
}

TEST_F(RolesTest, FavourThatOpensNoLevelMayBringTheNextFriendAtOnce) {
    MoveIn(1);
    OpenHouse(32);
    EXPECT_FALSE(Shows("UIUnlockRolePanel"));
    // The 32 stars are enough already; favour was lacking. The reward supplies the missing 10, and
    // the introduction follows without the house being opened again.
    RewardManager::Get().curRoleFavorable = {{1, 10}};
    RewardManager::Get().GiveReward({}, {1}, 10, 1);
    TapWhenThere("UIUnlockRolePanel/Panel/Next");
    EXPECT_TRUE(Shows("Panda/Speech/Dialogue"));
}

TEST_F(RolesTest, TwoNewLevelsFitThePopUpInWhateverOrderTheyCome) {
    OpenHouse();
    const auto popUp = GameReceiveUI::ShownOrNew();
    popUp->LoadThumbnail("g4-21-01", 1, 1, 1);
    popUp->LoadThumbnail("g4-22-01", 0, 2, 1);
    Pass(1);
    EXPECT_LT(popUp->node->Find("Body/Levels/Level2")->WorldRect().Right() * 100, Screen::CanvasSize().x / 2);
}

TEST_F(RolesTest, TwoFriendsShareOnePopUpAndThePanelFlashesEachNewLevelOnce) {
    LoadTestChapters();
    MoveIn(2);
    OpenHouse();
    Roles().SetRoleFavorable(2, 35);
    RewardManager::Get().GetTravelReward({{1, 2}, {}, 15});
    Pass(0.7);
    EXPECT_EQ(TextOf("Level1/Favour") + TextOf("Level2/Favour"), "12");
    // The value is the level's index counted from 0: favour level 1 is kept as 0 and level 2 as 1.
    EXPECT_EQ(Roles().gamePassDic, (std::map<int, int>{{1, 0}, {2, 1}}));
    TapWhenThere("Body/Ok");

    TapWhenThere("Roles");
    Pass(0.2);
    EXPECT_LT(Stage::Find("Card1")->FindDeep("Flash")->LocalPosition().x, 400);
    EXPECT_EQ(TextOf("About/Name") + TextOf("About/Bar"), "橘子5/30");
    EXPECT_TRUE(Shows("Card1/Face/Unlocked") && Shows("Card2/Face/Locked") && !Shows("Card3"));
    EXPECT_FLOAT_EQ(Stage::Find("Card1/Way/Fill")->Get<Image>()->Fill(), 5.f / 30);
    // The panel opens on friend 1, which uses up that friend's news. Friend 2's stays until Tab2
    // is opened, and then the red dot in the house goes too.
    EXPECT_TRUE(!Shows("Card2/Way") && !Shows("Tab1/Dot") && Shows("Tab2/Dot"));
    TapWhenThere("Tab2");
    EXPECT_TRUE(Shows("Card2/Face/Unlocked") && !Shows("Roles/redDot") && Roles().gamePassDic.empty());
    TapWhenThere("Tab3");
    // Friend 3 hasn't moved in: the tab answers with a tip, and the selection stays on friend 2.
    EXPECT_TRUE(Shows("RoleFavoraUI/Tip"));
    EXPECT_EQ(Roles().curRoleUID, 2);
}

TEST_F(RolesTest, ALongChapterOpensAtItsNewLevel) {
    LoadTestChapters();
    Game4Story::game4CharacterList[0].jigSawItemData = Levels("g4-21-0", 5);
    MoveIn(1);
    OpenHouse();
    // Index 3 is the fourth of five levels, so the row of cards has to scroll to show it.
    Roles().gamePassDic[1] = 3;
    TapWhenThere("Roles");
    Pass(1);
    EXPECT_EQ(Stage::Find("RoleFavoraUI")->FindDeep("Cards")->AnchoredPosition().x, -1120);
}

TEST_F(RolesTest, ArrowsStepThroughTheChapterOneLevelAtATime) {
    LoadTestChapters();
    MoveIn(1);
    Roles().SetRoleFavorable(1, 10);
    OpenHouse();
    TapWhenThere("Roles");
    EXPECT_FALSE(Panels::ShowRoleUIPanel());
    TapWhenThere("Card1/Face");
    EXPECT_TRUE(Shows("Large/Play") && !Shows("Halo/Before"));
    // Two taps, though there is a single further level: the second must not step past the end.
    Tap("Halo/After");
    Tap("Halo/After");
    Pass(0.5);
    EXPECT_TRUE(Shows("Needs") && !Shows("Large/Play") && Shows("Halo/Before") && !Shows("Halo/After"));
    TapWhenThere("Halo/Before");
    EXPECT_TRUE(Shows("Large/Play") && !Shows("Halo/Before") && Shows("Halo/After"));
    TapWhenThere("Large/Back");

    // The panel that is going doesn't take the next one's marks with it.
    TapWhenThere("RoleFavoraUI/Place/Panel/Close");
    EXPECT_TRUE(Panels::ShowRoleUIPanel());
    Pass(1);
    EXPECT_TRUE(Board().roleUIOpen && Board().isPanelShowing);
}

TEST_F(RolesTest, ATripsLevelIsAnnouncedAfterItsRewards) {
    LoadTestChapters();
    MyDataSourceMgr::LoadTravelMissionData(Shipped(MainURL().TRAVEL_MISSIONDATA));
    OpenHouse(10);
    TravelManager::SetTravelUnlockGamepass(3, 1);
    // The same trip is rewarded twice. The first time it opens a level, announced once the rewards
    // are taken; the second time nothing new opens, and the loop stops before it would wait for a
    // panel that doesn't come.
    for (const bool isNews : {true, false}) {
        TravelManager::Get().gameInfo = {1, {1, 2, 3}, 2};
        RewardManager::Get().GetTravelReward({{1}, {1}, 0});
        TapWhenThere("Take");
        ASSERT_EQ(Shows("GameReceivedPanel/Body/Trip"), isNews);
        if (!isNews) break;
        TapWhenThere("Body/Ok");
        EXPECT_EQ(TutorMgr::Get().currentTutorIndex, 12);
        TutorMgr::Get().Hide();
    }
}

}  // namespace
