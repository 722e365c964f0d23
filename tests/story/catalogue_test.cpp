/*
 * Checks which levels the story catalogue opens, where Next leads, and what is made of old records
 * and damaged tables. The chapters are loaded again before each test. Favour and travel passes
 * come from the replaceable functions favourLevelOf and travelPassesOf, which a test fills with
 * its own answers before it asks the catalogue.
 */
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/story/catalogue/story_loader.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/level_fixture.h"

using namespace Game4Story;
using enum contentType;

namespace {

class StoryCatalogue : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        LoadTestChapters();
    }
    static void Win(const char* level, int stars) {
        Game4DataManager::SetTemplateMaxStarNum(level, stars, false);
    }
};

}  // namespace

TEST_F(StoryCatalogue, LevelsOpenByStarsFavourAndTrips) {
    EXPECT_EQ(Names(GetUsedLevelItemList(story, 2)), "g4-02-01 ");
    Win("g4-02-01", 1);
    Win("g4-21-02", 2);
    EXPECT_EQ(Names(GetUsedLevelItemList(story, 2)), "g4-02-01 g4-02-02 ");
    EXPECT_EQ(Names(GetTagetModelFinishList(all)), "g4-02-01 g4-21-02 ");
    EXPECT_EQ(GetChapterListStarsCount(), 2);

    EXPECT_FALSE(GetTrvaelState() || GetCurListNewState(character, anyChapter) ||
                 GetCurListNewState(question, 5));
    // Role 2 gets a favour of 1 and destination 3 gets 5 passes; everything else gets 0, which is
    // why destinations 2 and 9 stay closed below.
    favourLevelOf = [](int role) { return role == 2 ? 1 : 0; };
    travelPassesOf = [](int destination) { return destination == 3 ? 5 : 0; };
    EXPECT_EQ(Names(GetUsedLevelItemList(character, 2)), "g4-22-01 ");
    EXPECT_TRUE(GetTrvaelState() && GetItemListState(3) && !GetItemListState(2) && !GetItemListState(9));
    EXPECT_TRUE(GetCurListNewState(character, anyChapter));
    // A record is enough to end the new state, even one that says that nothing has been collected.
    Game4DataManager::setGame4Progress("g4-22-01", Game4DataManager::nothingCollected);
    EXPECT_FALSE(GetCurListNewState(character, anyChapter));

    // Full unlocking goes past the passes: destination 2 opens although it still has none.
    Board().isFullUnlock = true;
    EXPECT_TRUE(GetCurListNewState(character, 1) && GetItemListState(2));
    EXPECT_EQ(Names(GetUsedLevelItemList(character, 1)), "");
}

TEST_F(StoryCatalogue, NextStaysInAFriendsChapterAsFarAsItIsOpen) {
    const LevelPtr first = GetTagerList(character, 2)[0];
    const auto next = [](const LevelPtr& from) {
        // Next starts from the board's current level and leaves the one it chose there, so the
        // board is set before and read after.
        Board().curItemData = from;
        return LevelNavigation::Next(4) ? Board().templateName : "home";
    };
    // A favour of 1 opens the chapter's first level but not its second, so there is nowhere to go
    // yet.
    favourLevelOf = [](int) { return 1; };
    EXPECT_EQ(next(first), "home");
    EXPECT_FALSE(GetNextItemDataState(first));
    favourLevelOf = travelPassesOf = [](int) { return 5; };
    EXPECT_EQ(next(first), "g4-22-02");
    EXPECT_TRUE(GetNextItemDataState(first));
    EXPECT_EQ(next(GetTagerList(character, 2)[1]), "home");
    EXPECT_EQ(next(GetTagerList(travel, 1)[0]), "home");
    EXPECT_EQ(next(GetTagerList(story, 1)[0]), "g4-01-02");
    EXPECT_EQ(next(GetTagerList(story, 2).back()), "home") << "the story ends";
    EXPECT_EQ(GetItemOfRoleIndex(first), 1);
    EXPECT_EQ(GetItemOfRoleIndex(GetTagerList(travel, 1)[0]), -1);
    EXPECT_EQ(GetFirstChapteName(), "g4-21-01");
}

TEST_F(StoryCatalogue, EmptyRecordsOfOlderEditionsGo) {
    for (const char* key : {"g4-01-01lamp", "g4-44-01衣架", "another's"}) Preferences::SetString(key, "");
    Preferences::SetString("g4-01-01cup", "0,0|cup");
    // A number of 0 is a value and not an empty text, so this record stays.
    Preferences::SetInt("g4-01-01count", 0);
    LoadGame4FreeList();
    EXPECT_EQ(Preferences::KeysBeginningWith("g4-"),
              (std::vector<std::string>{"g4-01-01count", "g4-01-01cup"}));
    EXPECT_TRUE(Preferences::Has("another's"));
}

TEST_F(StoryCatalogue, DamagedTablesAndColoursLeaveWhatCanBeRead) {
    // The 7 is no chapter and the first item has no name; both are passed over, and only the item
    // with a name and a sequence is left.
    LoadGame4SourceData(
        R"({"G4_newUI2":{"Local":{"story":[7,{"sortStage":"1","item":[{"level":1},{"name":"a","sequence":2}]}]}}})");
    EXPECT_EQ(Names(GetTagerList(story, 1)), "a2 ");
    EXPECT_TRUE(GetTagerList(travel, 1).empty() && GetFirstChapteName().empty() && dataLoadState);

    const Ref<StoryLoader> loader = Node::Make("Story")->Add<StoryLoader>();
    // The first colour loses its last two digits, the second must not keep the carriage return,
    // and the line with too few fields is passed over.
    loader->ReadAssets("story_1,#F6D9A8FF,#5A3B1E\r\nshort,line\n");
    EXPECT_EQ(loader->GetTagertColor(story, 1, 0) + loader->GetTagertColor(story, 1, 1), "#F6D9A8#5A3B1E");
    EXPECT_EQ(loader->GetTagertColor(story, 1, 2) + loader->GetTagertColor(travel, 1, 0), "");
}
