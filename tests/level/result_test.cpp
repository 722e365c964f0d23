/*
 * Runs the result dialogue and the top bar in small scenes, with a stubbed story level and room
 * window where a test needs them. Enter loads a scene and ties the bar and the result together,
 * Finish shows a result and records its answer, and Seen, Says and Ways read back only what a
 * player could see or press. Most checks depend on time, since stars, countdowns and closing run
 * over many frames. The board outlives scene changes, so tests can set it before entering and see
 * what a new scene keeps.
 */
#include "engine/draw/text.h"
#include "engine/files/built_in.h"
#include "engine/input/input.h"
#include "engine/motion/particles.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/level/play/error_marker.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/result/finish_ui.h"
#include "game/level/top_bar/common_top_bar.h"
#include "tests/support/level_fixture.h"

namespace {

// A story level reduced to fixed answers, with no stars and no time left. Tests steer it through
// the gameType and reBorn fields it inherits.
struct Story : StoryLevelInPlay {
    int CheckStars() override { return 0; }
    void RestartLevel() override {}
    std::string getGameModeName() const override { return "time"; }
    float getLeftTime() const override { return 0; }
    void HintBtnClick(Ref<Node>, int) override {}
    void HideHintBubble() override {}
};

// Does nothing when called; its presence in a scene is what lets the result promise rooms.
struct Rooms : NewItemWindow {
    void UnlockItem(int, bool) override {}
    void Show(int) override {}
};

// The game's own bar and result around a level that the test plays.
class ResultTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // All three scenes have the same parts, so a test can move between them by name and still
        // find its bar, result and Level node.
        for (const char* scene : {"GameScene1", "GameScene4", "Gallery"})
            AddScene(
                scene,
                "canvas reference=1440,2560\nLevel\nTopBar : Level/TopBar\nFinishUI : FinishUI/FinishUI\n");
        LevelLists::game1FreeList = {std::make_shared<JigSawItemData>(), std::make_shared<JigSawItemData>()};
        // The first level is the current one, which makes the second the level that a result
        // announces as next.
        LevelLists::game1FreeList[0]->sequence = 1;
        LevelLists::game1FreeList[1]->sequence = 2;
        board.curItemData = LevelLists::game1FreeList[0];
        Enter("GameScene1");
    }

    void Enter(const char* scene) {
        Scenes::Load(scene);
        Scenes::Run();
        Frame();
        // A new scene brings a new bar and a new result, so their star counters have to be tied
        // together after every load.
        FinishUI::Instance->allCountStar = CommonTopBar::Instance->allCountStar;
    }
    Ref<Story> EnterTimedStory() {
        Enter("GameScene4");
        // Must come after Enter, because the story is added to the Level node of the scene just
        // loaded.
        const auto story = Stage::Find("Level")->Add<Story>();
        story->gameType = Story::timed;
        return story;
    }
    void Finish(int stars, bool firstPerfect = false) {
        const auto answer = [this](FinishMsg message) {
            answers += message == FinishMsg::Next ? "next " : "home ";
            // Every answer is written down before the scene is left, so two answers to one result
            // would both be seen.
            Scenes::Load("GameScene1");
        };
        FinishUI::Instance->Show(stars, answer, firstPerfect);
    }

    // The first node of that name that can be seen.
    static Ref<Node> Seen(const std::string& name, Ref<Node> below = FinishUI::Instance->node) {
        // A hidden node hides everything below it, so its children aren't searched. The default
        // start is evaluated at each call and therefore follows the result of the current scene.
        if (!below->IsActiveSelf()) return nullptr;
        if (below->name == name) return below;
        for (int i = 0; i < below->ChildCount(); i++)
            if (const auto found = Seen(name, below->Child(i))) return found;
        return nullptr;
    }
    static std::string Says(const std::string& name) {
        // The placeholder lets a check on a hidden text fail with a readable message instead of
        // reaching through null.
        return Seen(name) ? Seen(name)->GetInChildren<Text>()->GetText() : "(hidden)";
    }
    static std::string Ways() {
        std::string ways;
        // The order is that of this list, not of the screen. Buttons that are visible but locked
        // are left out.
        for (const char* name : {"Next", "Home", "Close", "Revived", "Again", "Onwards"})
            if (const auto way = Seen(name); way && way->Get<Button>()->IsInteractable())
                ways += std::string(name) + " ";
        return ways;
    }
    // Fingers that come and go together.
    void Touch(const std::vector<Ref<Node>>& things) {
        for (const bool down : {true, false}) {
            // The count starts at 0 in both passes, so each finger is lifted from the thing it
            // pressed. All presses share one frame and all releases the next, which is how two
            // taps collide.
            for (int finger = 0; const Ref<Node>& thing : things)
                down ? Input::TouchDown(finger++, Screen::ToPixels(thing->CanvasPosition()))
                     : Input::TouchUp(finger++);
            Frame();
        }
    }
    // Presses the button itself without a finger, so it must be visible but needn't be free of
    // things lying over it.
    static void Press(const std::string& name) { Seen(name)->Get<Button>()->Press(); }
    int Reported(const std::string& event) const { return Called("logThinkingDataEvent " + event); }

    ScenePath& board = *ScenePath::Instance;
    std::string contentBefore, answers;
};

}  // namespace

TEST_F(ResultTest, StarsFlyUntilTheTotalIsThePlayers) {
    board.allStarCount = 10;
    for (const int stars : {0, 1, 2, 3}) {
        SCOPED_TRACE(stars);
        Finish(stars);
        Pass(0.6);
        // The total already includes the new stars, so the display starts lower and catches up:
        // with 3 stars it goes from 7 to 10.
        EXPECT_EQ(Says("Number"), Format("{}", 10 - stars));
        Pass(3);
        EXPECT_EQ(Says("Number"), "10");
        EXPECT_EQ(Ways(), "Next Home Close ");
        EXPECT_EQ(Called(Format("showPlayOverDialog {}", stars)), 1);
        Press("Close");
        Pass(1);
    }
    // Closing four results has given no answer, as only the ways onward do.
    EXPECT_EQ(answers, "");
}

TEST_F(ResultTest, TwoTapsAreOneResultAndOneAnswer) {
    // The bar's Next would show a second result for the same win, on top of the one shown directly
    // below.
    CommonTopBar::Instance->clickNextSuccessCallBack = [this](int stars) { Finish(stars); };
    CommonTopBar::Instance->SetStars(3, false);
    Finish(3, true);
    Touch({Stage::Find("TopBar/Next")});
    Pass(3);
    EXPECT_EQ(Reported("gift_show"), 1) << "the present isn't lost to a second result";
    Press("Refuse");
    Pass(1);
    // Both buttons go down and up in the same frames, and only one of them may answer.
    Touch({Seen("Next"), Seen("Home")});
    EXPECT_EQ(answers, "next ");
    EXPECT_EQ(Reported("g1_continue"), 1);
}

TEST_F(ResultTest, ClosedWhileStarsLandItStillGoesAway) {
    bool gone = false;
    Finish(3);
    FinishUI::Instance->HideComplete = [&] { gone = true; };
    // Early enough that stars are still on their way when the dialogue is closed.
    Pass(1.3);
    Press("Close");
    Pass(2);
    EXPECT_TRUE(gone);
    EXPECT_FALSE(Seen("Number"));
    // The dialogue must end a full screen height down, even though the landing stars were
    // interrupted.
    EXPECT_FLOAT_EQ(Seen("Dialogue")->LocalPosition().y, -FinishUI::Instance->node->Size().y);
}

TEST_F(ResultTest, ItPromisesOnlyWhatTheGameHas) {
    FinishUnlockManager::UnlockItemList = {{15, "", "room1", "room1_name", 0, UnlockItemType::Room},
                                           {25, "", "room2", "room2_name", 0, UnlockItemType::Room}};
    board.shouldSHowStoryGuide = true;
    // Gives the goal card's words if there is one, otherwise those of the level card, so one
    // string tells which card was chosen.
    const auto card = [&](int total) {
        board.allStarCount = total;
        Finish(1);
        Pass(0.6);
        return Seen("NextGoal") ? Says("Name") + " " + Says("Missing") : Says("Which") + " " + Says("State");
    };
    // Without a room window the stars are not mentioned, and the card speaks of the next level
    // instead.
    EXPECT_EQ(card(13), "第2关 已解锁！");
    EXPECT_EQ(Says("Next"), "下一关");
    // On the last level there is no next one, so the card says that it is passed and the button
    // says done.
    board.curItemData = LevelLists::game1FreeList.back();
    EXPECT_EQ(card(13), "第2关 已过关！");
    EXPECT_EQ(Says("Next"), "完成");

    Stage::Find("Level")->Add<Rooms>();
    // The room opens at 15 stars: 15 - 13 = 2 to go.
    EXPECT_EQ(card(13), "room1_name 还差2颗星");
    EXPECT_EQ(card(16), "room1_name 已解锁！");
    // There are enough stars for the story's page, but the story has no levels yet.
    EXPECT_EQ(Reported("story_guidepage_show"), 0);
    LevelLists::game4FreeList = {std::make_shared<JigSawItemData>()};
    // The first room has been announced, so the second is the goal: 25 - 16 = 9.
    EXPECT_EQ(card(16), "room2_name 还差9颗星");
    for (const auto& [garden, words] : {std::pair{0, "小花园 已解锁！"}, {1, "小花园 可以升级啦！"}}) {
        FinishUnlockManager::UnlockItemList = {{16, "", "2", "小花园", 2, UnlockItemType::Garden}};
        // Set back in each round, so that the garden at 16 counts as newly reached both times.
        // Only the saved garden level then decides between unlocked and ready to upgrade.
        FinishUnlockManager::starsSeen = 15;
        Preferences::SetInt("garden_level", garden);
        EXPECT_EQ(card(16), words);
    }
    card(17);
    // Several results since the story got its level, but its page was shown once.
    EXPECT_EQ(Reported("story_guidepage_show"), 1);
}

TEST_F(ResultTest, EveryEndOfATimedStoryHasAWayOn) {
    // A loss can be played again, two stars allow leaving or going on, and three stars leave only
    // the way on.
    for (const auto& [stars, ways] : {std::pair{0, "Close Again "}, {2, "Close Onwards "}, {3, "Onwards "}}) {
        EnterTimedStory();
        Finish(stars);
        Pass(3);
        EXPECT_EQ(Ways(), ways) << stars;
    }
}

TEST_F(ResultTest, ALostTimedStoryBeginsAgainOnce) {
    const Ref<Story> lost = EnterTimedStory();
    Finish(0);
    Pass(3);
    Touch({Seen("Again"), Seen("Again")});
    // The scene's name is the same before and after, so the vanished old story is what proves that
    // the level was loaded afresh.
    EXPECT_FALSE(lost);
    EXPECT_EQ(Scenes::Active(), "GameScene4");
    EXPECT_EQ(Reported("g4_timemode_fail_again"), 1);
}

TEST_F(ResultTest, TheStoryIsOfferedOnceARunFromFifteenStarsOn) {
    LevelLists::game4FreeList = {std::make_shared<JigSawItemData>()};
    board.shouldSHowStoryGuide = true;
    // Every try enters a new scene, so what stops a second offer must be kept on the board and not
    // in the dialogue.
    const auto isOfferedAt = [&](int stars) {
        Enter("GameScene1");
        board.allStarCount = stars;
        Finish(1);
        Pass(1.5);
        return Seen("StoryGuide") != nullptr;
    };
    EXPECT_FALSE(isOfferedAt(14));
    ASSERT_TRUE(isOfferedAt(15));
    // The result has a Close of its own, so the search starts at the story's page.
    Seen("Close", Seen("StoryGuide"))->Get<Button>()->Press();
    Pass(0.2);
    EXPECT_FALSE(Seen("StoryGuide"));
    EXPECT_TRUE(FinishUI::Instance->IsShown());
    EXPECT_FALSE(isOfferedAt(16));

    // Clearing the flag stands for a new run of the game.
    board.hasSHowStoryGuide = false;
    ASSERT_TRUE(isOfferedAt(16));
    Press("Go");
    Frame();
    EXPECT_EQ(Scenes::Active(), "Gallery");
    EXPECT_EQ(Reported("story_guidepage_confirm"), 1);
}

TEST_F(ResultTest, AReviveIsOnOfferForThreeSeconds) {
    Ref<Story> story = EnterTimedStory();
    story->reBorn = true;
    Finish(0);
    // The half second moves the readings away from the ticks: 3 is read at 1.5 seconds, 2 at 2.5
    // and 1 at 3.5.
    Pass(0.5);
    for (const char* left : {"3", "2", "1"}) {
        Pass(1);
        EXPECT_EQ(Says("Seconds"), left);
        EXPECT_EQ(Ways(), "Revived ");
    }
    Pass(1);
    // When the offer runs out it is withdrawn from the story too, and the ordinary buttons of a
    // loss appear.
    EXPECT_FALSE(story->reBorn);
    EXPECT_EQ(Ways(), "Close Again ");
    EXPECT_EQ(Reported("g4_timemode_fail_show"), 1);

    story = EnterTimedStory();
    story->reBorn = true;
    Finish(0);
    Pass(2);
    Press("Revived");
    // Longer than the countdown had left, to show that a revive taken in time isn't followed by
    // the loss after all.
    Pass(4);
    EXPECT_FALSE(FinishUI::Instance->IsShown());
    EXPECT_EQ(Reported("g4_timemode_reborn_show"), 2);
    EXPECT_EQ(Reported("g4_timemode_fail_show"), 1);
}

TEST_F(ResultTest, OnlyTheFirstCompletionIsReported) {
    board.templateName = "a";
    FinishUI::TrackModelCompleteEvent(1);
    FinishUI::TrackModelCompleteEvent(3);
    EXPECT_EQ(Reported("g1_complete"), 1);
    EnterTimedStory();
    board.templateName = "b";
    // Of four results the first is the completion, the 0 is a loss and goes unreported, and the
    // last two count as repeats.
    for (const int stars : {1, 0, 2, 3}) FinishUI::TrackModelCompleteEvent(stars);
    EXPECT_EQ(Reported("g4_complete"), 1);
    EXPECT_EQ(Reported("g4_complete_again"), 2);
}

TEST_F(ResultTest, TheBarCountsAndTellsTheTime) {
    const Ref<Node> bar = CommonTopBar::Instance->node;
    // Seconds are cut off, not rounded, and the minutes start over at a full hour, so 3600 reads
    // 00:00.
    for (const auto& [seconds, shown] : {std::pair{65.4f, "01:05"}, {2.5f, "00:02"}, {3600.f, "00:00"}}) {
        CommonTopBar::Instance->showCountDown(seconds);
        EXPECT_EQ(bar->Find("Time")->GetInChildren<Text>(true)->GetText(), shown);
    }
    EXPECT_TRUE(Seen("HintVideo", bar));
    // Adds two hints, despite its name, and the count takes the place of the video sign.
    GameDataManager::GetSeekProperty(2);
    EXPECT_FALSE(Seen("HintVideo", bar));
    EXPECT_EQ(Seen("HintCount", bar)->Get<Text>()->GetText(), "2");
}

TEST_F(ResultTest, AMarkerThatWasLeftBehindBlocksNoOther) {
    Template("Level/ErrorMarker").Make()->Get<ErrorMarker>()->StartCounting({0, 0});
    EXPECT_TRUE(ErrorMarker::isShowing);
    // The scene changes while the marker is still counting. Its flag is static and outlives the
    // node, so it has to be cleared or no later marker could show.
    Enter("GameScene1");
    EXPECT_FALSE(ErrorMarker::isShowing);
}

TEST_F(LevelTest, ASparkleIsMadeOnceAndPlaysAtEveryShowing) {
    Build("Prize\n  + ShowStarPartcile StarParticleObj=Travel/Sparkle partcileRatio=3\n");
    const Ref<Node> prize = Stage::Find("Prize");
    for (int showing = 0; showing < 2; showing++) {
        prize->SetActive(true);
        Pass(0.1);
        // Still one child at the second showing, so the sparkle is reused and not added again.
        ASSERT_EQ(prize->Children().size(), 1u);
        EXPECT_TRUE(prize->GetInChildren<Particles>()->IsAlive());
        Pass(3);
        EXPECT_FALSE(prize->GetInChildren<Particles>()->IsAlive());
        prize->SetActive(false);
    }
}
