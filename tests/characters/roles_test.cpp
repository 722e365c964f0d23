#include "tests/support/friends_fixture.h"

namespace {

using RolesTest = FriendsTest;

TEST_F(RolesTest, FavourMakesLevels) {
    RoleItemData& cat = Roles().GetRoleData(1);
    cat.favorableLevel = {10, 30, 60};
    struct {
        int favour;
        FavourProgress progress;
        int state;
    } const cases[] = {{5, {0, 5, 10}, 0}, {10, {1, 0, 20}, 1}, {59, {2, 29, 30}, 1}, {60, {3, 0, 60}, 0}};
    for (const auto& [favour, progress, state] : cases) {
        Roles().SetRoleState(1, RoleManager::Unlocked);
        Roles().SetRoleFavorable(1, favour);
        EXPECT_EQ(Roles().UpdateRoleFavorableLevel(cat), progress) << favour;
        EXPECT_EQ(Roles().GetRoleFavorableLevel(1), progress.level);
        EXPECT_EQ(Roles().GetRoleLockState(1), state) << favour;
    }
}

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
    Roles().SetRoleRedDotState(2, 1);
    Roles().SetUnlockGamePass(2, 0);
    LoginState::isLogin = true;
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
    MyDataSourceMgr::LoadRoleData(R"([{"role_id": 1}])");
    Board().allStarCount = 99;
    EXPECT_EQ(Roles().GetRoleData(1).conditionStar, 30);
    EXPECT_EQ(Roles().CheckUnlockRole(), 0);
}

}  // namespace
