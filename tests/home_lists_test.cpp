/*
 * Checks the rules behind the home lists without opening the home screen: how levels, rewards and
 * new pictures fall into rows, which levels are open, how long the wait for a picture lasts and
 * where the player stands. The row test is a plain function of its numbers. The others go through
 * preferences and the static level lists, so they use a fixture that empties the lists afterwards.
 */
#include "game/core/dates.h"
#include "game/core/home_controller.h"
#include "game/home/level_positions.h"
#include "game/home/level_state.h"
#include "game/home/list_rows.h"
#include "game/home/new_pictures.h"
#include "level_fixture.h"

namespace {

// A letter a row: banner, levels as their places, R reward, T title, S coming soon.
std::string Drawn(const ListContents& contents) {
    std::string drawn;
    for (const ListRow& row : CalcGame1ListItemTypeAndIndexList(contents)) {
        if (row.kind != ListRow::Kind::Levels) {
            drawn += row.kind == ListRow::Kind::Reward   ? Format("R{}", row.first)
                     : row.kind == ListRow::Kind::Banner ? "B"
                     : row.kind == ListRow::Kind::Title  ? "T"
                                                         : "S";
        } else {
            // Levels of one row are joined by plus signs: first 2 with count 2 gives 2+3.
            for (int i = 0; i < row.count; i++) drawn += Format("{}{}", i ? "+" : "", row.first + i);
        }
        drawn += " ";
    }
    return drawn;
}

LevelList Levels(int count) {
    LevelList levels;
    for (int i = 1; i <= count; i++) {
        levels.push_back(std::make_shared<JigSawItemData>());
        levels.back()->name = Format("l{}", i);
        levels.back()->sequence = i;
    }
    return levels;
}

// The lists are static and outlive a test, so what one test fills would show in the next.
class HomeLists : public LevelTest {
protected:
    void TearDown() override {
        LevelLists::game1FreeList.clear();
        LevelLists::game2FreeList.clear();
        LevelLists::game1HasUpdateList.clear();
        LevelTest::TearDown();
    }
};

}  // namespace

TEST(HomeRows, EveryLevelAndEveryRewardHasOnePlace) {
    // The numbers are, in order: levels, new pictures, rewards, rows of levels before each reward,
    // and levels in a row; the flag adds the banner. So 10 levels with 2 rewards give the banner,
    // two pairs, R0, two pairs, R1 and the last pair. A distance of 0 puts the rewards first.
    struct {
        ListContents contents;
        const char* rows;
    } const cases[] = {
        {{0, 0, 0, 2, 2, false}, "S "},
        {{5, 0, 0, 2, 2, false}, "0+1 2+3 4 S "},
        {{5, 0, 0, 2, 3, false}, "0+1+2 3+4 S "},
        {{10, 0, 2, 2, 2, true}, "B 0+1 2+3 R0 4+5 6+7 R1 8+9 S "},
        {{7, 3, 2, 2, 2, false}, "0+1 2+3 R0 4+5 6 R1 T 7+8 9 S "},
        {{7, 3, 3, 2, 2, false},
         "0+1 2+3 R0 4+5 6 R1 R2 T 7+8 9 S "},  // rewards left over don't hide new pictures
        {{3, 0, 2, 0, 2, false}, "R0 R1 0+1 2 S "},
        {{0, 2, 0, 2, 2, false}, "T 0+1 S "},
    };
    for (const auto& list : cases) EXPECT_EQ(Drawn(list.contents), list.rows);

    const auto rows = CalcGame1ListItemTypeAndIndexList({10, 0, 2, 2, 2, true});
    EXPECT_EQ(RowOfLevel(rows, 0), 1);
    EXPECT_EQ(RowOfLevel(rows, 5), 4);
    // There is no level 99. The answer is the last row of levels, 7, and not the closing row 8.
    EXPECT_EQ(RowOfLevel(rows, 99), 7);
    EXPECT_EQ(RowOfLevel(CalcGame1ListItemTypeAndIndexList({5, 0, 0, 2, 2, false}), 1), 0);
}

TEST_F(HomeLists, AStarOpensTheNextLevelAndAVideoAnyOne) {
    LevelLists::game2FreeList = Levels(6);
    const auto open = [] {
        std::string levels;
        for (const LevelPtr& level : LevelLists::game2FreeList)
            levels += LevelState::GetItemUnlockState(2, level) ? "o" : ".";
        return levels;
    };
    EXPECT_EQ(open(), "o.....");
    Preferences::SetInt("Game2TemplateMaxStartNum_l1", 1);
    Preferences::SetInt("Game2TemplateMaxStartNum_l4", 2);  // the levels before it have lost theirs
    // Level 4 is open by its own stars and opens level 5, but nothing opens level 3. The current
    // level is then the last open one, index 4 counted from 0.
    EXPECT_EQ(open(), "oo.oo.");
    EXPECT_EQ(LevelState::CurrentLevelIndex(2), 4);
    MyDataSourceMgr::UnLockMoBan(LevelLists::game2FreeList[5]);
    EXPECT_EQ(open(), "oo.ooo");
}

TEST_F(HomeLists, TheWaitForAPictureGoesOnWhileThePlayerIsAway) {
    NewPictures::LoadCountDownWithView();
    EXPECT_EQ(HomeController::curcountDown_Game1, 43200);

    struct {
        int left, secondsAgo, now;
    } const cases[] = {{100, 40, 60}, {100, 120, 0}, {50, -86400, 43200}, {-5, 0, 0}};
    // 40 of 100 seconds gone leave 60, and 120 gone leave 0, not -20. A saved time that lies a day
    // ahead, as after a clock was set back, starts the full wait of 43200 seconds, twelve hours,
    // again.
    for (const auto& wait : cases) {
        Preferences::SetInt("Game1PreviousRemainingTime", wait.left);
        Preferences::SetString("Game1PreviousCountDownTime",
                               Dates::ToText(Dates::AddSeconds(Clock::Now(), -wait.secondsAgo)));
        NewPictures::LoadCountDownWithView();
        EXPECT_EQ(HomeController::curcountDown_Game1, wait.now) << wait.secondsAgo;
    }
    Preferences::SetInt("Game1PreviousRemainingTime", 70);
    // A date that can't be read counts as no time gone, so the saved 70 stays.
    Preferences::SetString("Game1PreviousCountDownTime", "29. Dezember, 9 Uhr");  // a language of old
    NewPictures::LoadCountDownWithView();
    EXPECT_EQ(HomeController::curcountDown_Game1, 70);
}

TEST_F(HomeLists, APictureIsNewUntilItIsPlayed) {
    const LevelList levels = Levels(2);
    for (const LevelPtr& level : levels) NewPictures::SaveFindingGameNewPic(level);
    EXPECT_EQ(Preferences::GetString("Game1GetNewPicList"),
              R"([{"name":"l1","collectionType":0,"isNew":1},{"name":"l2","collectionType":0,"isNew":1}])");
    NewPictures::UpdateFindingGameNewPicList("l1");
    NewPictures::UpdateFindingGameNewPicList("unknown");
    EXPECT_FALSE(NewPictures::IsShowItemNewPic("l1"));
    EXPECT_TRUE(NewPictures::IsShowItemNewPic("l2"));
}

TEST_F(HomeLists, CurrentAndHighestLevelAgree) {
    LevelLists::game1FreeList = Levels(4);
    LevelLists::game2FreeList = Levels(9);
    struct {
        int current, highest, then;
    } const cases[] = {{5, 3, 5}, {2, 6, 6}, {40, 1, 10}, {1, 1, 1}};
    // The larger of the two becomes both: 5 and 3 give 5, 2 and 6 give 6. With nine levels in the
    // list the value ends at 10, so 40 becomes 10.
    for (const auto& player : cases) {
        Preferences::SetInt("Game2CurrentLocalLevel", player.current);
        Preferences::SetInt("Game2HighestLevel", player.highest);
        LevelPositions::LoadLocalLevel();
        EXPECT_EQ(LevelPositions::Current(2), player.then);
        EXPECT_EQ(Preferences::GetInt("Game2HighestLevel"), player.then);
    }
    Preferences::SetInt("Game1CurrentLocalLevel", 5);
    LevelPositions::LoadLocalLevel();
    EXPECT_EQ(LevelPositions::Highest(1), 4);  // there is no fifth
}
