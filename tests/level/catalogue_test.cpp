/*
 * Feeds small level tables to the catalogue and checks the lists it builds, the progress it works
 * out, and the way from one level to the next. A table's text goes into GlobalData, LoadJson turns
 * it into lists, and ReloadJsonForLogin does the same again for a player who has just logged in.
 * What the player has lies in the preferences and is mostly set before loading, because the lists
 * depend on it. Navigation starts from the board's current level, so tests put one there first.
 * Lists and tables are global, and tests that fill them directly empty them again.
 */
#include "engine/scene/scenes.h"
#include "game/core/board/activity_data.h"
#include "game/core/board/numberings.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/table_load.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/level_table.h"
#include "tests/support/level_fixture.h"

namespace Catalogue = MyDataSourceMgr;

namespace {

// Makes one level of each character, so "abc" gives three. All have sequence 9, so a list that
// counts 1, 2, 3 must have been renumbered. Doubled braces are how Format writes a single one.
std::string Entries(const std::string& names) {
    std::string list;
    for (const char name : names)
        list += (list.empty() ? "" : ",") +
                Format(R"({{"name":"{}","isLocalTemp":"local","businessType":0,"sequence":9}})", name);
    return "[" + list + "]";
}

class CatalogueTest : public LevelTest {
protected:
    // The text lands between the braces of G1, which is why callers begin with Local and each List
    // brings its own leading comma. G2 holds x, y and z in every test that loads this way.
    void Load(const std::string& findItems, const std::string& more = "") {
        GlobalData::Clear();
        GlobalData::SetDictValue("json/orbisk-template-android.json",
                                 R"({"G1":{)" + findItems + R"(},"G2":{"Local":)" + Entries("xyz") +
                                     R"(},"G3":{"Local":[]})" + more + "}");
        Catalogue::LoadJson();
    }
    static std::string Local(const std::string& names) { return R"("Local":)" + Entries(names); }
    static std::string List(const char* name, const std::string& names) {
        return Format(R"(,"{}":{})", name, Entries(names));
    }
};

}  // namespace

TEST_F(CatalogueTest, LevelsHandedOutFollowTheFreeOnesOnce) {
    // The e stands twice in the record but must come into the list once.
    GameDataManager::setDailyLevel("e|f|e", false);
    Load(Local("abc") + List("New", "de") + List("Top", "fg"));
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c e f ");
    // The fifth level carries 5 in place of the 9 from the table.
    EXPECT_EQ(LevelLists::game1FreeList.back()->sequence, 5);
    // What is still to be handed out begins after the last level already given, so d isn't offered
    // either, although it was never handed out.
    EXPECT_EQ(Names(*Catalogue::game1TopUpdateList), "g ");

    // Opened by a video: acquired, but no part of the free list; a login must not cut that one short.
    Catalogue::UnLockMoBan(LevelLists::game2FreeList[0]);
    // With false the record is replaced, not extended, so e and f are no longer handed out and
    // return to the waiting list.
    GameDataManager::setDailyLevel("d", false);
    Catalogue::ReloadJsonForLogin(false);
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c d ");
    EXPECT_EQ(Names(*Catalogue::game1TopUpdateList), "e f g ");
    // A second login must not append d once more.
    Catalogue::ReloadJsonForLogin(false);
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c d ");
    EXPECT_EQ(Names(LevelLists::game1HasUpdateList), "x d ") << "the video was watched";
    // Just the three levels of Local count here, not those handed out.
    EXPECT_EQ(ScenePath::Instance->allGame1Level, 3);

    // Takes e from the front of the waiting list and puts it at the end of the free one.
    Catalogue::HandOut(Catalogue::game1TopUpdateList->front());
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c d e ");
    EXPECT_EQ(Names(*Catalogue::game1TopUpdateList), "f g ");
    ScenePath::Instance->curItemData = LevelLists::game1FreeList[3];
    EXPECT_EQ(LevelNavigation::GetNextLevelName(1), "e");
}

// What is on the banner stands in both tables.
TEST_F(CatalogueTest, ALoginDuringANewPictureLeavesTheWayToTheNext) {
    Load(Local("abc") + List("New", "de") + List("Top", "de"));
    for (const char* name : {"d", "e"}) {
        Catalogue::HandOut(Catalogue::game1TopUpdateList->front());
        // With true the name is added to the record, so after the loop it holds both d and e.
        GameDataManager::setDailyLevel(name, true);
    }
    // Taken from the list as it was before the login. The way to e has to be found from this item
    // even after the lists have been built again.
    ScenePath::Instance->curItemData = LevelLists::game1FreeList[3];
    Catalogue::ReloadJsonForLogin(false);
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c d e ");
    EXPECT_EQ(LevelNavigation::GetNextLevelName(1), "e");
}

TEST_F(CatalogueTest, AnAccountsStarsOpenItsRooms) {
    std::string read;
    const auto table = [&](const char* name, TableLoad::When when) {
        // The tables write into a local string by reference, so they have to be taken off the
        // global list before the test ends.
        return TableLoad{name, [&read, name](const std::string&) { read += name; }, when};
    };
    TableLoads::Set({table("roles ", TableLoad::When::NextFrame), table("garden ", TableLoad::When::AtOnce),
                     table("rooms ", TableLoad::When::AtOnceAndAfterLogin)});
    Load(Local("abc"));
    // The roles wait for the next frame, and none passes here. Emptying the string lets the check
    // after the login see just what was read since.
    EXPECT_EQ(std::exchange(read, ""), "garden rooms ");

    Catalogue::roomUnLockFactor = {{"room1", 15}, {"room2", 25}, {"room3", 50}};
    Preferences::SetInt("room_lock_state_room1", 1);
    Preferences::SetInt("allStar", 25);
    Catalogue::ReloadJsonForLogin(false);
    EXPECT_EQ(read, "rooms ");
    EXPECT_EQ(ScenePath::Instance->allStarCount, 25);
    // With 25 stars room1 keeps the state 1 it had, room2 reaches its 25 exactly and moves to 3,
    // and room3 needs 50 and stays at 0.
    for (const auto& [room, state] : {std::pair{"room1", 1}, {"room2", 3}, {"room3", 0}})
        EXPECT_EQ(Preferences::GetInt(Format("room_lock_state_{}", room)), state) << room;
    TableLoads::Set({});
    Catalogue::roomUnLockFactor.clear();
}

// Each phone has won another level, and both know the same total.
TEST_F(CatalogueTest, StarsWonOnTwoPhonesAllCount) {
    Load(Local("abc"));
    const auto race = std::make_shared<JigSawItemData>();
    race->name = "race";
    race->gameType = StoryKind::timed;
    Game4DataManager::chapterLevels = {race};
    // The saved total says 3, but the levels hold 3 + 2 = 5, and the login has to count them
    // again. The 3 stars of the timed story level don't enter the sum, which would otherwise be 8.
    Game1DataManager::SetTemplateMaxStarNum("a", 3, false);
    Game1DataManager::SetTemplateMaxStarNum("c", 2, false);
    Game4DataManager::SetTemplateMaxStarNum("race", 3, false);
    Preferences::SetInt("allStar", 3);
    Catalogue::ReloadJsonForLogin(false);
    EXPECT_EQ(std::pair(ScenePath::Instance->allStarCount, GameDataManager::getAllStarCount()),
              std::pair(5, 5));
    Game4DataManager::chapterLevels.clear();
}

// The record names d, but with adverts off it isn't added to the free list.
TEST_F(CatalogueTest, WithoutAdvertsNothingIsHandedOut) {
    ScenePath::Instance->allAdsEnableState = false;
    GameDataManager::setDailyLevel("d", false);
    Load(Local("abc") + List("New", "de"));
    EXPECT_EQ(Names(LevelLists::game1FreeList), "a b c ");
}

// New levels take the places of old ones: f replaces a, and h replaces c. The second place stays
// with b, which the player has unlocked, so g isn't in this list, and d and e have no successor.
TEST_F(CatalogueTest, OldRewardLevelsStayForWhoHasThem) {
    Preferences::SetInt("TemplatebHasUnLocked", 1);
    Load(Local("z") + List("Reward", "abcde") + List("New_Reward", "fgh"));
    EXPECT_EQ(Names(LevelLists::game1CurrentRewardList), "f b h d e ");
    EXPECT_EQ(Names(Catalogue::game1QuestionList), "f g h ");
}

// Unusable entries are passed over one by one: the level with nothing but a name, the bare 7 and
// the empty object. The good ones beside them still load, and the text that isn't JSON leaves an
// error behind.
TEST_F(CatalogueTest, ABrokenTableGivesWhatCanBeRead) {
    GlobalData::SetDictValue(
        "json/orbisk-template-android.json",
        R"({"G1":{"Local":[{"name":"a"},7,)" + Entries("b").substr(1) + R"(},"G8":{"Local":[
                               {"name":"n1","sequence":1,"level":1,"gameType":1,"canDrag":true,"stage":1,"version":16},
                               {"name":"n2","sequence":2,"level":2,"gameType":1,"canDrag":true,"stage":1},{}]}})");
    GlobalData::SetDictValue("json/idea-level.json", "no json");
    Catalogue::LoadJson();
    EXPECT_EQ(Names(LevelLists::game1FreeList), "b ");
    EXPECT_EQ(Names(Catalogue::gameNewYearFreeList), "n2 ");
    EXPECT_FALSE(LevelNavigation::Next(2));
    EXPECT_GT(Errors(), 0);
}

// The creative 17 is matched with level c, which moves to the front and is numbered 1. The others
// keep their order.
TEST_F(CatalogueTest, TheAdvertsLevelComesFirst) {
    ScenePath::Instance->creative = "17";
    GlobalData::SetDictValue("json/ad_level_match.json", R"([{"ad_id":"17","level_id":"c"}])");
    GlobalData::SetDictValue(
        "json/idea-level.json",
        R"([{"id":5,"levelName":"a"},{"id":6,"levelName":"b"},{"id":7,"levelName":"c"}])");
    Catalogue::LoadJson();
    EXPECT_EQ(Names(LevelLists::game9List), "c a b ");
    EXPECT_EQ(LevelLists::game9List[0]->sequence, 1);
}

TEST_F(CatalogueTest, TheNextLevelToPlayFollowsTheLastStar) {
    // Stars stay from round to round. In the third one a to d and h have stars, and the next level
    // is 9, after the last starred one, although e, f and g were left out.
    for (const auto& [starred, next] : {std::pair{"", 1}, {"abcd", 5}, {"h", 9}}) {
        SCOPED_TRACE(starred);
        for (const char name : std::string(starred))
            Game1DataManager::SetTemplateMaxStarNum(std::string(1, name), 1, false);
        Load(Local("abcdefghij"));
        EXPECT_EQ(ScenePath::Instance->currenPlayMaxLevel, next);
        EXPECT_EQ(ScenePath::Instance->allGame1Level, 10);
    }
}

TEST_F(CatalogueTest, NextMovesAlongTheListOfTheLevel) {
    Load(Local("abc") + List("Reward", "rs") + List("New_Reward_1", "pq"));
    ScenePath& board = *ScenePath::Instance;
    const auto open = [](const char* name) { Preferences::SetInt(Format("Template{}HasUnLocked", name), 1); };
    // Puts a level on the board, asks what comes next in both ways, and then moves. Both questions
    // have to come before Next, which changes the board they are answered from. The type starts as
    // RotateLevel to show that it is set back to Normal even when there is no move.
    const auto from = [&](const LevelPtr& level, int list) {
        board.curItemData = level;
        board.templateName = level->name;
        board.gameType = GameType::RotateLevel;
        const std::string told = LevelNavigation::GetNextLevelName(list);
        const LevelPtr promised = LevelNavigation::Upcoming();
        const bool moved = LevelNavigation::Next(list);
        EXPECT_TRUE(!moved || promised == board.curItemData);
        EXPECT_EQ(board.gameType, GameType::Normal);
        return (moved ? "to " : "stays ") + board.templateName + (told.empty() ? "" : ", told " + told);
    };
    const LevelList &free = LevelLists::game1FreeList, &reward = LevelLists::game1CurrentRewardList,
                    &question = Catalogue::game1QuestionList, &jigsaw = LevelLists::game2FreeList;
    // Levels come from Entries with the same sequence, so these two lists are numbered before the
    // way through them is tried.
    LevelTable::Renumber(LevelLists::game1CurrentRewardList);
    LevelTable::Renumber(Catalogue::game1QuestionList);
    EXPECT_EQ(from(free[0], 1), "to b, told b");
    EXPECT_EQ(from(free[2], 1), "stays c");
    // The level isn't in the list that was asked for, so nothing moves.
    EXPECT_EQ(from(free[0], 2), "stays a");
    EXPECT_EQ(from(jigsaw[0], 2), "to y, told y");
    // The level after r is still locked. Once s is opened, the same step succeeds.
    EXPECT_EQ(from(reward[0], 1), "stays r");
    open("s");
    EXPECT_EQ(from(reward[0], 1), "to s, told s");
    EXPECT_EQ(from(question[0], 1), "stays p");
    // Works on the board as the line before left it, with p as the current level.
    EXPECT_FALSE(LevelNavigation::HasSpecialNext());
    open("q");
    EXPECT_TRUE(LevelNavigation::HasSpecialNext());
    // On this list Next moves to q, but GetNextLevelName has no name to tell.
    EXPECT_EQ(from(question[0], 1), "to q");
}

TEST_F(CatalogueTest, ALockedStoryLevelStaysOnTheBoard) {
    ScenePath& board = *ScenePath::Instance;
    // Makes 9 + 4 = 13 levels, of which the fourth in each stage has to be unlocked by a video.
    for (const auto& [stage, levels] : {std::pair{1, 9}, {2, 4}})
        for (int level = 1; level <= levels; level++) {
            LevelLists::game4FreeList.push_back(std::make_shared<JigSawItemData>());
            JigSawItemData& data = *LevelLists::game4FreeList.back();
            data.name = Format("{}-{}", stage, level);
            data.stage = stage;
            data.level = level;
            data.gameType = level;
            data.unlockType = level == 4;
        }
    Catalogue::loadGame4FreeList();
    // Index 11 is 2-3: nine levels of the first stage, then 2-1 and 2-2 before it.
    const LevelPtr third = LevelLists::game4FreeList[11];
    board.curItemData = third;
    board.storyMode = true;
    EXPECT_FALSE(LevelNavigation::Upcoming());
    EXPECT_FALSE(LevelNavigation::Next(4));
    // Next returned false but still put the locked level on the board. A caller can't take false
    // to mean that nothing changed.
    EXPECT_EQ(board.curItemData->name, "2-4");
    // Two pairs remain. The x and a,b aren't pairs of numbers, the second 2,4 is a repeat, and
    // there is no stage 3.
    LevelNavigation::SetAdStoryStateArray("2,4|x|a,b|2,4|1,7|3,1");
    EXPECT_EQ(LevelNavigation::GetAllAdStoryState(), "2,4|1,7|");
    // Set back to 2-3, since the failed step has left 2-4 there.
    board.curItemData = third;
    EXPECT_TRUE(LevelNavigation::Next(4));
    EXPECT_EQ(board.game4GameType, 4);
    EXPECT_FALSE(LevelNavigation::Next(4)) << "the last one";
    LevelLists::game4FreeList.clear();
}

TEST_F(CatalogueTest, AFestivalsChainOpensEachLevelInItsOwnScene) {
    for (const char* scene : {"GameScene1", "GameScene4"}) AddScene(scene, "Level\n");
    // The chain is built from its end: each new level points to the one that was current and takes
    // its place, so play runs from g1-first to g4-story to g1-last.
    for (const char* name : {"g1-last", "g4-story", "g1-first"}) {
        const auto level = std::make_shared<ActivityLevelData>();
        level->name = name;
        level->NextLevelData = std::exchange(Board().curActivityLevelData, level);
    }
    for (const auto& [name, scene] : {std::pair{"g4-story", "GameScene4"}, {"g1-last", "GameScene1"}}) {
        ASSERT_TRUE(LevelNavigation::ActivityLevelNext());
        // The new scene becomes active with the next frame, not inside the call.
        Frame();
        EXPECT_EQ(Scenes::Active(), scene);
        EXPECT_EQ(Board().templateName, name);
        // Compares pointers, so the level has to hand out the same item each time it is asked.
        EXPECT_EQ(Board().curItemData, Board().curActivityLevelData->getJigsawItemData());
    }
    EXPECT_FALSE(LevelNavigation::ActivityLevelNext());
}

// With 30 stars the goals 15, 25, 25 and 30 are reached, equal counting as reached, and 50 is
// next.
TEST_F(CatalogueTest, ReachedGoalsGo) {
    for (const int star : {15, 25, 50, 25, 30, 5000})
        FinishUnlockManager::UnlockItemList.push_back(
            FinishUnlockManager::CreatUnlockInfo(star, "", UnlockItemType::Room, ""));
    ScenePath::Instance->allStarCount = 30;
    FinishUnlockManager::SequenceUnlockList();
    ASSERT_TRUE(FinishUnlockManager::NextGoal());
    EXPECT_EQ(FinishUnlockManager::NextGoal()->star, 50);
    ScenePath::Instance->allStarCount = 50;
    FinishUnlockManager::SequenceUnlockList();
    // The 5000 is still in the list, but isn't offered as a goal.
    EXPECT_FALSE(FinishUnlockManager::NextGoal());

    // Goals that were passed have to come back for a player with fewer stars, so sorting must not
    // remove them for good.
    ScenePath::Instance->allStarCount = 20;  // another player has logged in
    FinishUnlockManager::SequenceUnlockList();
    ASSERT_TRUE(FinishUnlockManager::NextGoal());
    EXPECT_EQ(FinishUnlockManager::NextGoal()->star, 25);
}
