/*
 * Checks when adverts may interrupt play, and what the buttons that spend props or offer videos do
 * with the player's stock. The pacing tests finish or enter levels on a prepared board and compare
 * the reports, where a number in place of "advert" is the reason none was shown. The prop tests
 * build small scenes from text, press their buttons, and answer for the advert service by callback
 * or event. Counters and board values carry over from step to step inside a test, so the order of
 * its lines matters.
 */
#include "engine/ui/button.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/props/get_reward_panel.h"
#include "game/platform/adverts/ads_manager.h"
#include "tests/support/level_fixture.h"

namespace Pacing = InterstitialPacing;

namespace {

class PacingTest : public LevelTest {
protected:
    // Adverts begin with the second level and return every second one. The last advert is put 70
    // seconds back, so that the pause between two adverts doesn't get in the way unless a test
    // asks for it.
    void SetUp() override {
        LevelTest::SetUp();
        board.interstitial_start_level = board.interstitial_interval = 2;
        board.lastADSTime = static_cast<float>(Clock::UnscaledSeconds()) - 70;
    }
    // One level with two finds, then on to the next.
    std::string Play() {
        // Cleared for each level, as it lets just one of the two refreshes count. If both did, the
        // first level would already be the second and end with an advert.
        board.validOperationCompleted = false;
        Pacing::RefreshFinishedLevelCount();
        Pacing::RefreshFinishedLevelCount();
        Pacing::ShowCommonInterstitial("continue");
        return Reports();
    }
    // Bound while the fixture is constructed, which is before SetUp runs, so the instance has to
    // exist by then.
    ScenePath& board = *ScenePath::Instance;
};

}  // namespace

// Level 1 is below the start and reports nothing, 2 shows an advert, 3 falls between two and
// reports 506, and 4 shows the next one.
TEST_F(PacingTest, EverySecondLevelEndsWithAnAdvert) {
    EXPECT_EQ(Play(), "");
    EXPECT_EQ(Play(), "at advert ");
    EXPECT_EQ(Play(), "at 506 ");
    EXPECT_EQ(Play(), "at advert ");
    // Closing an advert starts the pause anew. The fifth level isn't due anyway, the sixth is due
    // by count but is held back with 503.
    Pacing::CommonTemplateInterstitialClosed(InterstitialType::EnterTemplate);
    Play();
    EXPECT_EQ(Play(), "at 503 ") << "too soon after the last one";
    board.allAdsEnableState = false;
    EXPECT_EQ(Play(), "");
}

// In stories the interval doesn't apply: once the start level is reached, two levels in a row end
// with an advert.
TEST_F(PacingTest, StoriesAndTheFirstMinutesHaveTheirOwnPace) {
    board.storyMode = true;
    Play();
    EXPECT_EQ(Play(), "at advert ");
    EXPECT_EQ(Play(), "at advert ");
    // Ten seconds into the future, so the first minutes aren't over yet, and this alone holds the
    // advert back.
    board.firstInteristialCD = static_cast<float>(Clock::UnscaledSeconds()) + 10;
    EXPECT_EQ(Play(), "at 503 ");
}

// The entry made while the switch was off isn't counted. After that the first entry is too early,
// the second shows the advert, and the third asks for nothing more.
TEST_F(PacingTest, AnAdvertOnTheSecondEntryIntoALevel) {
    const auto enter = [&] {
        Pacing::FirstIntoLevelShowInsertScreen();
        return Reports();
    };
    board.curItemData->name = "a";
    EXPECT_EQ(enter(), "at ") << "switched off";
    board.interStartlevelSwitch = 1;
    board.insterPlayLeveCount = 2;
    // An unfinished guide would hold the advert back too, so it is marked as done.
    Preferences::SetInt("game1_tuto_finished", 1);
    EXPECT_EQ(enter(), "at 506 ");
    EXPECT_EQ(enter(), "at advert ");
    EXPECT_EQ(enter(), "at ");
    board.isNextLevelFlag = 1;
    EXPECT_EQ(enter(), "at 506 ");
    // After its advert the level's count stands at 10000 and not at the number of entries made,
    // which is how a level that has had its turn can be told.
    EXPECT_EQ(Pacing::currentIntoLevelNum("a"), 10000);
}

TEST_F(PacingTest, NoAdvertComesBeforeAModesGuide) {
    board.interStartlevelSwitch = 1;
    // The three keys don't mean the same: the first mode stores 1 when its guide is finished, the
    // other two store 0 when theirs is no longer due.
    for (const auto& [page, key, shown] : {std::tuple{1, "game1_tuto_finished", 1},
                                           {2, "Game2TutorialEnableState", 0},
                                           {3, "Game3TutorialEnableState", 0}}) {
        board.curGameIndex = page;
        // Entries are counted by level name, so each mode gets a name of its own and starts from
        // nothing.
        board.curItemData->name = key;
        Pacing::FirstIntoLevelShowInsertScreen();
        EXPECT_EQ(Reports(), "at 506 ") << key;
        Preferences::SetInt(key, shown);
        Pacing::FirstIntoLevelShowInsertScreen();
        EXPECT_EQ(Reports(), "at advert ") << key;
    }
}

namespace {

class PropTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // The Button type is registered before Build, whose text names it.
        Components::Add<Button>();
        Build(
            "Ads\n  + ADSStateManager\nHint\n  + Button onClick=Hint.OnPropButtonClick\n"
            "  + SeekPropButton\n  + RewardVideoButton adsRewardType=1\n");
        Frame();
        button = Stage::Find("Hint")->Get<Button>();
    }
    // The manager's node is destroyed before the base class clears up. The check covers a test at
    // whose end there is no instance.
    void TearDown() override {
        if (ADSStateManager::Instance) ADSStateManager::Instance->node->Destroy();
        LevelTest::TearDown();
    }
    Ref<Button> button;
};

}  // namespace

// Two handlers sit on one button, one for the prop and one for the video. With one prop in stock
// the press spends it, and the stock is already 0 afterwards, which must not make the same press
// start a video.
TEST_F(PropTest, ATapIsOnePropOrOneVideo) {
    GameDataManager::GetSeekProperty(1);
    const auto spend = [](GameDataManager::PropType) { GameDataManager::ConsumeSeekProperty(1); };
    GameDataManager::UsePropSuccessEvent.Add(button.Get(), spend);
    button->Press();
    EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), 0);
    EXPECT_EQ(Called("showRewardVideo levelitem"), 0) << "the last prop isn't a video too";
    button->Press();
    EXPECT_EQ(Called("showRewardVideo levelitem"), 1);
    // The video from the press before hasn't ended, so this press does nothing.
    button->Press();
    EXPECT_EQ(Called("showRewardVideo levelitem"), 1) << "one at a time";
}

TEST_F(PropTest, HoweverAVideoEndsTheButtonLives) {
    struct Level : LevelInPlay {
        int CheckStars() override { return 0; }
        void RestartLevel() override {}
    };
    const auto level = button->node->Add<Level>();
    // Stands for a running clock. It has to run again after each ending, even if no answer ever
    // comes.
    level->countDown = true;
    struct Case {
        const char* answer;
        bool ready;
    };
    // The third case has no advert ready and sends no answer, so only the time that passes can
    // free the button.
    for (const auto& [answer, ready] : {Case{"REWARD_COMPLETE", true}, {"REWARD_CLOSE", true}, {"", false}}) {
        SCOPED_TRACE(answer);
        haveAdverts = ready;
        button->Press();
        EXPECT_FALSE(button->IsInteractable());
        if (*answer) ZorvSDK::AdsManager::instance->Callback(answer);
        Pass(6);
        EXPECT_TRUE(button->IsInteractable());
        EXPECT_TRUE(level->countDown) << "the level's clock runs again";
    }
}

// A button for another kind of reward has to offer its video even though three hints are in stock.
TEST_F(PropTest, HintsInThePocketDontCloseOtherOffers) {
    GameDataManager::GetSeekProperty(3);
    Build(
        "Turn\n  + Button onClick=Turn.OnSeekPropertyButtonClick\n  + PropertyBtn\n"
        "  + RewardVideoButton adsRewardType=17\n");
    Frame();
    Stage::Find("Turn")->Get<Button>()->Press();
    EXPECT_EQ(Called("showRewardVideo lottery"), 1);
}

// Each case sets a stock, shows a panel, taps it twice and expects one credit: 1 + 2 scans make 3,
// not 5.
TEST_F(PropTest, ARewardIsCreditedOnceWhenItsPanelGoes) {
    using namespace GameDataManager;
    struct Case {
        const char* what;
        int kind, amount;
        std::function<void()> begin;
        std::function<int()> count;
        int after;
    };
    const std::vector<Case> cases = {
        {"hints, up to their limit", GetRewardPanel::Hint, 10, [] { SetTotalSeekPropertyNum(995); },
         [] { return GetTotalSeekPropertyNum(); }, 999},
        {"scans", GetRewardPanel::Scan, 2, [] { setScanBtnNum(1); }, [] { return getScanBtnNum(); }, 3},
        {"scans without end", GetRewardPanel::Scan, 2, [] { setScanBtnNum(unlimitedProps); },
         [] { return getScanBtnNum(); }, unlimitedProps},
        {"clocks", GetRewardPanel::AddTime, 1, [] {}, getClockCount, 1},
        {"candles", GetRewardPanel::Light, 1, [] {}, getCandleCount, 1},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(it.what);
        it.begin();
        Build(
            "Panel\n  + ClipPlayer clips=panel\n  + Text\n  + Image\n"
            "  + GetRewardPanel motion=Panel propertyNumText=Panel rewardIcon=Panel\n");
        const auto panel = Stage::Find("Panel")->Get<GetRewardPanel>();
        panel->PanelInit(GetRewardPanel::Prop, it.amount, 0, it.kind);
        panel->OnFullScreenButtonClick();
        panel->OnFullScreenButtonClick();
        EXPECT_EQ(it.count(), it.after);
    }
}

TEST_F(PropTest, AnIgnoredBubbleMakesTheNextOneWorthMore) {
    ScenePath& board = *ScenePath::Instance;
    // Clears the waiting flag before each bubble, so that finding it set afterwards proves that
    // the bubble's end did it.
    const auto drop = [&] {
        board.dynamicPropWaitTimerEnable = false;
        Build(
            "Bubble\n  + CanvasGroup\n  + Image\n  + Text\n  + Button onClick=Bubble.OnDynamicPropClick\n"
            "  + RewardVideoButton adsRewardType=6\n"
            "  + DynamicProp countDownFillImage=Bubble worthNumText=Bubble lifeTime=1\n");
        Pass(0.6);
        return Stage::Find("Bubble")->Get<Button>();
    };
    drop();
    // Together with the 0.6 seconds inside drop this is well past the lifetime of 1. Nobody tapped
    // the bubble, so it goes and the worth rises from 1 to 2.
    Pass(2);
    EXPECT_FALSE(Stage::Find("Bubble"));
    EXPECT_EQ(board.dynamicPropWorth, 2);
    EXPECT_TRUE(board.dynamicPropWaitTimerEnable);

    // A tapped bubble outlives its lifetime. It goes when the video is completed, and the worth
    // falls back to 1.
    drop()->Press();
    Pass(2);
    EXPECT_TRUE(Stage::Find("Bubble")) << "it waits for the video's end";
    ADSStateManager::RewardedCompletedCallBack.Raise(RewardType::DynamicReward);
    EXPECT_FALSE(Stage::Find("Bubble"));
    EXPECT_EQ(board.dynamicPropWorth, 1);
    EXPECT_TRUE(board.dynamicPropWaitTimerEnable);
}
