/*
 * Plays mission levels through the real interface, once for each row of the table at the end. The
 * cat asks for a level, the test enters it and gives it up, enters it again, finds every chip and
 * collects the reward. The row says which level variant must open and which totals of coins and
 * favour must stand at the end.
 */
#include "game/characters/missions/mission_store.h"
#include "game/characters/roles/role_store.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/prefs_key.h"
#include "tests/support/find_level_fixture.h"

namespace {

struct LevelErrand {
    int missionID;  // the cat's
    GameType variant;
    int coins, favour;
};

// The whole game, with the missions that it ships.
class MissionLevels : public FindLevelTest, public testing::WithParamInterface<LevelErrand> {
protected:
    void EnterLevel() {
        Tap("Cat/Ask");
        Pass(0.5);
        // Go may already be on show after the first tap, so the dialogue is tapped on just when it
        // isn't.
        if (!Shows("Cat/Go")) Tap("Cat/Open");
        Tap("Cat/Go");
        AwaitLevel();
        ASSERT_EQ(Board().gameType, GetParam().variant);
    }
};

TEST_P(MissionLevels, AreGivenUpThenWonAndBringTheirReward) {
    for (const char* seen : {"FirstDecorateTutor", "dialogueTutor", PrefsKey::FirstRoleShow})
        Preferences::SetInt(seen, 1);
    RoleStore::SetRoleState(1, RoleStore::Unlocked);
    MissionStore::Request(1, GetParam().missionID, 2);
    Board().unlockDecorateStarCount = 0;
    Tap("RoomTab/Face");
    LevelLists::game1FreeList.resize(1);  // the picture is drawn from these

    EnterLevel();
    // The time passes inside the level. The mission must outlive it, or the second EnterLevel
    // would find nobody asking.
    Clock::SkipBackground(1000);  // longer than the friend would wait
    Tap("MissionBack");
    Tap("BackHome");
    EnterLevel();
    // Things that move may cross, so a tap finds whichever is in front.
    for (int tap = 0; tap < 40 && !Level().activeChips.empty(); tap++) {
        // With at most 40 taps, a level that can't be emptied fails at the checks below instead of
        // looping for good.
        TapInPicture(Level().activeChips.back());
        Pass(0.3);
    }
    Tap("BackHome");
    Tap("Cat/Open");
    Tap("收下");
    EXPECT_TRUE(Await([] { return Says("Heart/More") == Format("+{}", GetParam().favour); }, 3));
    EXPECT_EQ(CurrencyMgr::getCoin(), GetParam().coins);
    EXPECT_EQ(RoleStore::GetRoleFavorable(1), GetParam().favour);
    EXPECT_FALSE(MissionStore::MissionOf(1));
}

INSTANTIATE_TEST_SUITE_P(Cat, MissionLevels,
                         testing::Values(LevelErrand{9, GameType::CountDown, 20, 2},
                                         LevelErrand{11, GameType::DarkMode, 30, 3},
                                         LevelErrand{13, GameType::RotateLevel, 50, 4},
                                         LevelErrand{15, GameType::FindHair, 80, 6},
                                         LevelErrand{16, GameType::ChangePos, 120, 8}));

}  // namespace
