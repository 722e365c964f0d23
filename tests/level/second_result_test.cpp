/*
 * Wins picture levels and stories with finishiType set to 2, then checks what the result screen
 * says, where its buttons lead and what gets reported. Picture levels are solved move by move
 * until three more stars are on the board, so the fixture carries its star total from one win to
 * the next. Stories are played by collecting things by name, and the screen's own parts are tapped
 * where they lie on the canvas. Both fixtures change the board only after the base SetUp has run,
 * so that their values are the ones in force.
 */
#include "app/steered_player.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/result/finish_ui2.h"
#include "tests/support/picture_level_fixture.h"
#include "tests/support/story_fixture.h"

namespace {

// The second result screen behind the modes other than find-items.
class SecondResultOfPictures : public PictureLevelTest {
protected:
    void SetUp() override {
        PictureLevelTest::SetUp();
        Board().finishiType = 2;
        Board().commentDialogEnable = false;
    }
    void WinAndRefuseThePresent() {
        // The target is relative to the stars already won: 3 for the first level of a test, 6 for
        // the second. The limit of 100 moves ends the loop if solving brings no stars.
        for (int moves = 0; Board().allStarCount < starsBefore + 3 && moves < 100; moves++) {
            SteeredPlayer::Solve();
            Pass(0.6);
        }
        starsBefore += 3;
        Tap("不用了");
        Pass(3);
    }

    int starsBefore = 0;
};

class SecondResultOfStories : public StoryTest {
protected:
    void SetUp() override {
        StoryTest::SetUp();
        Board().finishiType = 2;
        Board().allAdsEnableState = false;
        AddScene(SceneName::home, "Home\n");
    }
    // Searches below the result screen's node only, so a part of the same name elsewhere on the
    // stage can't be taken for it.
    static Ref<Node> Part(const char* name) { return FinishUI2::Instance->node->FindDeep(name); }
};

}  // namespace

TEST_F(SecondResultOfPictures, LeadsOnFromTwinsAndToWhatAJigsawHasOpened) {
    const int goal = FinishUnlockManager::NextGoal()->star;
    // The first win must fall short of the goal and the second must reach it. With a goal of 5,
    // for example, the screen asks for 2 more after three stars and has something to show after
    // six.
    ASSERT_TRUE(goal > 3 && goal <= 6) << "the first thing that stars open";

    Open(HomePage::difference, LevelLists::game3FreeList.at(0));
    ASSERT_NO_FATAL_FAILURE(WinAndRefuseThePresent());
    EXPECT_EQ(Says("AllStars/Number"), "3");
    EXPECT_EQ(Says("Missing"), Format("还差{}      解锁", goal - 3));
    Tap("下一关");
    AwaitLevel();
    EXPECT_EQ(Board().templateName, LevelLists::game3FreeList.at(1)->name);
    EXPECT_EQ(Reported("g3_continue"), 1);

    Open(HomePage::jigsaw, LevelLists::game2FreeList.at(0));
    ASSERT_NO_FATAL_FAILURE(WinAndRefuseThePresent());
    EXPECT_EQ(Says("AllStars/Number"), "6");
    Tap("GoSee");
    ASSERT_TRUE(Await([] { return Scenes::Active() == SceneName::home; }));
    EXPECT_EQ(Board().curGameIndex, HomePage::rooms);
    EXPECT_EQ(Reported("\"g2_complete\""), 1);
}

TEST_F(SecondResultOfStories, AWonStoryLeadsHome) {
    Open("letter: does=15 collect=true");
    Collect("letter");
    Pass(4);
    EXPECT_EQ(Game4DataManager::GetTemplateMaxStarNum(levelName), 3);
    Tap(Part("Home")->CanvasPosition());
    Frame();
    EXPECT_EQ(Scenes::Active(), SceneName::home);
    EXPECT_EQ(Called("logThinkingDataEvent g4_back_menu"), 1);
}

TEST_F(SecondResultOfStories, ClosedJustBeforeTheLastFindItShowsThatWithItsPresent) {
    Board().allAdsEnableState = true;
    Open("a: does=15 collect=true; b: does=15 collect=true");
    Collect("a");
    // One of the two things is still to be found here, so the screen opens for a single star
    // before the story is complete.
    Level().ShowTemplateCompletedPanel(1);
    Pass(4);
    FinishUI2::Instance->Hide();
    // The closing has had only 0.2 seconds when the second call asks for the screen again.
    Pass(0.2);
    Level().ShowTemplateCompletedPanel(3);
    Pass(3);
    EXPECT_TRUE(FinishUI2::Instance->IsShown());
    // One for both showings together.
    EXPECT_EQ(Called("logThinkingDataEvent gift_show"), 1);
}

// This screen has no offer to go on: closing it must not leave the player in a level whose time is up.
TEST_F(SecondResultOfStories, ALostTimedStoryClosesToTheHomeScreen) {
    // Must be set before the story opens; with so short a time the story is lost within the five
    // seconds below, without a touch.
    Preferences::SetInt(PrefsKey::StoryCountDownTime1, 1);
    Open("letter: does=15 collect=true", StoryKind::timed);
    Pass(5);
    ASSERT_TRUE(FinishUI2::Instance->IsShown());
    Tap(Part("Close")->CanvasPosition());
    Frame();
    EXPECT_EQ(Scenes::Active(), SceneName::home);
    EXPECT_EQ(Board().allStarCount, 0);
}
