/*
 * Checks that each way into a level leaves the board in a state that owes nothing to the level
 * before. A table pairs an action that enters a level with a text of what the board should say
 * then. The test runs the table against itself, and WhatTheBoardSays() puts the board's name,
 * flags and rules into one line to compare. A flag that some entry sets and another forgets to
 * clear thus shows up as an extra word.
 */
#include "engine/core/format.h"
#include "game/core/board/numberings.h"
#include "game/home/lists/level_start.h"
#include "game/home/lists/reward_to_unlock_template.h"
#include "game/level/catalogue/level_navigation.h"
#include "tests/support/game_fixture.h"

namespace {

// The least a mission can be: complete from the start and with nothing to do at its end. It is
// there so that the board has a mission to hold.
struct Errand : LevelMission {
    bool isComplete() override { return true; }
    void endMissionLv() override {}
};

struct Way {
    const char* name;
    std::function<void()> enter;
    const char* board;  // what it says then
};

// Sequence, stage and level are set to 1 alike, so the expected texts differ by name, type and
// story kind alone.
LevelPtr Level(const char* name, int type = 0, int storyKind = 0) {
    const auto level = std::make_shared<JigSawItemData>();
    level->name = name;
    level->type = type;
    level->gameType = storyKind;
    level->sequence = level->stage = level->level = 1;
    return level;
}

// A level must already be on the board, since curItemData is read without a check. The template's
// name is added where it differs from the level's, as in \"first as 1\". The flags follow in the
// fixed order of the list, so the expected texts must keep that order.
std::string WhatTheBoardSays() {
    const ScenePath& board = Board();
    std::string said = board.curItemData->name;
    if (board.templateName != said) said += " as " + board.templateName;
    for (const auto& [flag, word] : {std::pair{board.storyMode, "story"},
                                     {board.newNewYearMode, "spring festival"},
                                     {board.newWuYiMode, "festival"},
                                     {board.ActivityMode, "chain"},
                                     {board.isGuoQingLevel, "national day"},
                                     {board.isSpecialLevel, "against the clock"},
                                     {board.mission != nullptr, "errand"},
                                     {board.curActivityLevelData != nullptr, "snowmen"}})
        if (flag) said += Format(", {}", word);
    return said + Format(", rules {}, kind {}", static_cast<int>(board.gameType), board.game4GameType);
}

// Puts an entry on the board whose successor has this name, then moves on to it. By the table
// below, a g1 name leads to an ordinary level and a g4 name to a story.
void FollowInChain(const char* name) {
    Board().curActivityLevelData = std::make_shared<ActivityLevelData>();
    Board().curActivityLevelData->NextLevelData = std::make_shared<ActivityLevelData>();
    Board().curActivityLevelData->NextLevelData->name = name;
    LevelNavigation::ActivityLevelNext();
}

// An ordinary start comes first because the reward goes to the level that is on the board; the
// finished video then turns it into one against the clock.
void WatchForTheLevelOnTheBoard() {
    LevelStart::StartGame(HomePage::findItems, Level("g1-5"));
    Template("Home/RewardToUnlockTemplate")
        .Make()
        ->Get<RewardToUnlockTemplate>()
        ->RewardVideoCompleted(RewardType::NormalReward);
}

// Needs two levels in game1FreeList, which the test fills before it calls this.
void GoOnFromTheFirst() {
    LevelStart::StartGame(HomePage::findItems, LevelLists::game1FreeList[0]);
    LevelNavigation::Next(ListNumber::findItems);
}

void Send(GameType rules) { LevelNavigation::PlaySpecialLevel(rules, std::make_shared<Errand>()); }

using LevelStart::StartGame;

// The actions are stored here and run later, inside the test, when its fixture and lists are
// ready. A new way in belongs here, with its whole text.
const Way ways[] = {
    {"find items", [] { StartGame(HomePage::findItems, Level("g1-1", FindLevelType::pose)); },
     "g1-1, rules 5, kind 0"},
    {"the next one", GoOnFromTheFirst, "second, rules 5, kind 0"},
    {"a riddle", [] { LevelNavigation::PlayQuestionLevel(Level("g1-2", FindLevelType::question)); },
     "g1-2, rules 6, kind 0"},
    {"a jigsaw", [] { StartGame(HomePage::jigsaw, Level("g2-1")); }, "g2-1, rules 5, kind 0"},
    {"a clue level", [] { StartGame(HomePage::clues, Level("kapi")); }, "kapi, rules 5, kind 0"},
    {"a chapter", [] { StartGame(HomePage::story, Level("g4-1", 0, StoryKind::jigsaw)); },
     "g4-1, story, rules 5, kind 5"},
    {"a friend", [] { LevelNavigation::PlayRoleLevel(Level("g4-2", 0, StoryKind::timed)); },
     "g4-2, story, rules 5, kind 3"},
    {"national day", [] { StartGame(HomePage::nationalDay, Level("g1-3")); },
     "g1-3, national day, rules 5, kind 0"},
    {"a festival's list", [] { StartGame(HomePage::newYear, Level("g1-4", 0, StoryKind::findItems)); },
     "g1-4, festival, rules 5, kind 0"},
    {"a festival's story", [] { StartGame(HomePage::newYear, Level("g4-3", 0, StoryKind::normal)); },
     "g4-3, story, festival, rules 5, kind 2"},
    {"a festival's chain", [] { FollowInChain("g1-08"); }, "g1-08, chain, snowmen, rules 5, kind 0"},
    {"a chain's story", [] { FollowInChain("g4-08"); }, "g4-08, story, chain, snowmen, rules 5, kind 1"},
    {"a video", WatchForTheLevelOnTheBoard, "g1-5, against the clock, rules 5, kind 0"},
    {"an errand with moving things", [] { Send(GameType::ChangePos); },
     "first as 1, errand, rules 3, kind 0"},
    {"an errand for hair", [] { Send(GameType::FindHair); }, "first as 2, errand, rules 4, kind 0"},
};

}  // namespace

TEST_F(GameTest, WhatTheBoardSaysOfALevelDoesNotDependOnTheOneBefore) {
    // The order counts: \"second\" is expected after \"first\", and the errands start from
    // \"first\".
    LevelLists::game1FreeList = {Level("first", FindLevelType::pose), Level("second", FindLevelType::pose)};
    for (const Way& before : ways)
        for (const Way& now : ways) {
            // Runs for all 15 times 15 pairs, a way after itself included. What the first action
            // leaves behind is not checked here, just what the second makes of it.
            before.enter();
            now.enter();
            EXPECT_EQ(WhatTheBoardSays(), now.board) << now.name << " after " << before.name;
        }
}
