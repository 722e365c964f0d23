/*
 * Follows a request for a reward video from the button to its outcome. A press stops the level's
 * clock and either opens a video or waits for one under AdLoading. The tests then play the phone's
 * part through Tell, make adverts available or not through haveAdverts, and let time pass. Offer
 * notes the outcome, and the clock must run again once the request is settled. The remaining tests
 * cover the confirming panels and the sums kept of advert earnings.
 */
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/props/panels.h"
#include "game/platform/adverts/ad_confirm.h"
#include "game/platform/adverts/ad_loading_ui.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/adverts/ads_not_ready_panel.h"
#include "game/platform/adverts/reward_video_button.h"
#include "tests/support/platform_fixture.h"

namespace {

class Level : public LevelInPlay {
    int CheckStars() override { return 0; }
    void RestartLevel() override {}
};

// Offers a hint for a video and notes what came of it.
class Offer : public Component, public IRewardVideoButtonHandler {
public:
    static inline std::string outcomes;
    void RewardVideoNotAvailable() override { outcomes += "none "; }
    void RewardVideoCompleted(RewardType) override { outcomes += "reward "; }
    void RewardVideoClosed(RewardType) override { outcomes += "closed "; }
};

class VideoTest : public PlatformTest {
protected:
    void SetUp() override {
        PlatformTest::SetUp();
        Components::Add<Level, Offer>();
        OpenLevel();
    }
    void OpenLevel() {
        AddScene("GameScene1",  // only its clock waits for videos
                 "Ads\n  + ADSStateManager\nLevel\n  + Level\n"
                 "Hint\n  + Button\n  + Offer\n  + RewardVideoButton targetRewardVideoButtonHandle=Hint\n");
        Scenes::Load("GameScene1");
        Scenes::Run();
        Frame();
        // Set after the first frame, so that each story begins with a running clock. The outcomes
        // are static and outlive the scene, so they are cleared here too.
        LevelInPlay::Instance->countDown = true;
        Offer::outcomes.clear();
        videos = 0;
    }
    // Speaks to the adverts manager directly, as the phone does when a video changes its state.
    static void Tell(const char* message) { ZorvSDK::AdsManager::instance->Callback(message); }
    static void GiveUpWaiting() { Stage::Find("AdLoading")->Get<AdLoadingUI>()->Click(); }
};

}  // namespace

TEST_F(VideoTest, EachRequestHasOneOutcomeAndTheLevelGoesOn) {
    struct Case {
        const char* story;
        bool ready;
        std::function<void()> goesOn;
        const char* outcome;
        int videos;
        bool isTold = false;  // that there is none
    };
    // The first final message decides and later ones are ignored: a reward followed by a close
    // stays "reward ", a close followed by a completion stays "closed ". An error after opening
    // also counts as closed.
    const Case cases[] = {
        {"watched, and told twice", true, [] { Tell("REWARD_COMPLETE"), Tell("REWARD_COMPLETE"); }, "reward ",
         1},
        {"watched, then closed", true, [] { Tell("REWARD_COMPLETE"), Tell("REWARD_CLOSE"); }, "reward ", 1},
        {"closed early", true, [] { Tell("REWARD_CLOSE"), Tell("REWARD_COMPLETE"); }, "closed ", 1},
        {"broken", true, [] { Tell("REWARD_OPEN"), Tell("REWARD_PLAY_ERROR"); }, "closed ", 1},
        {"never there", false, [] {}, "none ", 0, true},
        {"there after two seconds", false,
         [this] {
             // The wait looks for an advert again and again: one that appears after 2 seconds must
             // be found and opened within the next 0.6, before the completion is told.
             Pass(2);
             haveAdverts = true;
             Pass(0.6);
             Tell("REWARD_COMPLETE");
         },
         "reward ", 1},
        {"the player won't wait", false,
         [this] {
             Pass(1);
             // An advert that appears after the player gave up must not open. The notice that none
             // is ready stays away as well, since the player chose to stop.
             GiveUpWaiting();
             haveAdverts = true;
         },
         "none ", 0},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.story);
        OpenLevel();
        haveAdverts = one.ready;
        Stage::Find("Hint")->Get<Button>()->Press();
        EXPECT_FALSE(LevelInPlay::Instance->countDown) << "it waits for the player";
        one.goesOn();
        Pass(7);
        EXPECT_EQ(Offer::outcomes, one.outcome);
        EXPECT_EQ(videos, one.videos);
        EXPECT_TRUE(LevelInPlay::Instance->countDown);
        EXPECT_FALSE(Stage::Find("AdLoading"));
        EXPECT_EQ(Stage::Find("ADSNotReadyPanel") != nullptr, one.isTold);
    }
}

TEST_F(VideoTest, WhoHasLeftGetsNothing) {
    Stage::Find("Hint")->Get<Button>()->Press();
    // Building another stage removes the button and its handler while the video is still open, so
    // the reward that follows has nobody to go to.
    Build("Elsewhere\n");
    Tell("REWARD_COMPLETE");
    EXPECT_EQ(Offer::outcomes, "");

    OpenLevel();
    haveAdverts = false;
    Stage::Find("Hint")->Get<Button>()->Press();
    Build("Elsewhere\n");
    // This time the player leaves during the wait. The advert comes too late, and no video may
    // open over the new stage.
    haveAdverts = true;
    Pass(7);
    EXPECT_EQ(videos, 0);
    EXPECT_EQ(Offer::outcomes, "");
}

TEST_F(VideoTest, ANewRequestDuringTheWaitStaysOpen) {
    haveAdverts = false;
    const Ref<Button> button = Stage::Find("Hint")->Get<Button>();
    button->Press();
    // The wait lasts about 5 seconds. The second press follows directly on its end, and whatever
    // still closes the first loading panel must not close the new one.
    Pass(5.2);
    EXPECT_EQ(Offer::outcomes, "none ");
    button->Press();
    Pass(2);
    EXPECT_TRUE(Stage::Find("AdLoading"));
}

TEST_F(VideoTest, TheWaitIsNoLongerOnASlowPhone) {
    haveAdverts = false;
    Stage::Find("Hint")->Get<Button>()->Press();
    // Eleven frames of half a second make 5.5 seconds. The wait has to be measured by the clock,
    // for counting frames would stretch it here.
    for (int frame = 0; frame < 11; frame++) {
        Clock::AdvanceBy(0.5);
        Frame();
    }
    EXPECT_EQ(Offer::outcomes, "none ");
}

TEST_F(VideoTest, TheClockStandsForASecondVideoAndOutlivesTheButton) {
    const Ref<Node> hint = Stage::Find("Hint");
    hint->Get<Button>()->Press();
    // The second request ends the first as closed, but the clock stays stopped because a video is
    // still open.
    hint->Get<Button>()->Press();
    EXPECT_EQ(Offer::outcomes, "closed ");
    EXPECT_FALSE(LevelInPlay::Instance->countDown);
    // With the button gone nobody is left to receive an outcome, yet the level's clock must start
    // again on the next frame.
    hint->Destroy();
    Frame();
    EXPECT_TRUE(LevelInPlay::Instance->countDown);
}

TEST_F(VideoTest, OnlyYesGoesOnAndOnlyOnce) {
    int agreed = 0;
    Panels::ShowAdConfirm("", [&] { agreed++; });
    const Ref<Adconfirm> panel = Stage::Find("AdConfirm")->Get<Adconfirm>();
    panel->ClickClose();
    // Closing has already decided, so a press on yes while the panel is leaving must not count.
    panel->Click();
    EXPECT_EQ(agreed, 0);
    Panels::ShowAdConfirm("", [&] { agreed++; });
    // Long enough for the first closing to finish; it must not take the reopened panel with it.
    // The same reference is used for the next clicks, so the panel is reused rather than made
    // again.
    Pass(1);
    EXPECT_TRUE(Stage::Find("AdConfirm")) << "opened again while it was leaving";
    panel->Click();
    panel->Click();
    Pass(1);
    EXPECT_EQ(agreed, 1);
    EXPECT_FALSE(Stage::Find("AdConfirm"));
}

TEST_F(VideoTest, TheNoticeThatNoneIsReadyIsConfirmedOnce) {
    int confirmed = 0;
    const Ref<ADSNotReadyPanel> notice = Panels::ShowADSNotReadyPanel();
    notice->completeFun = [&] { confirmed++; };
    Frame();
    EXPECT_TRUE(ScenePath::isPanelShowing);
    // Both taps come before any frame has passed, so the panel must remember on its own that it
    // was confirmed.
    for (int taps = 0; taps < 2; taps++) notice->node->FindDeep("Ok")->Get<Button>()->Press();
    Pass(0.2);
    EXPECT_EQ(confirmed, 1);
    // The reference turns false once the panel is destroyed, so this checks both that it is gone
    // and that the board's flag is cleared.
    EXPECT_FALSE(notice || ScenePath::isPanelShowing);
}

TEST_F(VideoTest, AdvertsOfTheFirstDayCount) {
    DateTime now = Clock::Now();
    // Moves the stored first start back by the given seconds, then reports one advert with an ecpm
    // of 100.
    const auto shown = [&](int64_t ago, const char* kind) {
        Preferences::SetString("ltv0_Time", Dates::ToText(Dates::AddSeconds(now, -ago)));
        ZorvSDK::AdsManager::instance->ImpressionCallback(Format(R"({{"ecpm":100,"adtype":"{}"}})", kind));
    };
    // Exactly 86400 seconds still belong to the first day, one more does not. Each advert within
    // it adds 65 of its 100, banners included, which gives 130. The reward counters ignore the
    // day: both reward adverts count, so the index is 2 and the total 200, while the banner is
    // left out.
    shown(86400, "reward");
    EXPECT_FLOAT_EQ(Preferences::GetFloat("ltv0"), 65);
    shown(86401, "reward");
    EXPECT_FLOAT_EQ(Preferences::GetFloat("ltv0"), 65);
    shown(86400, "banner");
    EXPECT_FLOAT_EQ(Preferences::GetFloat("ltv0"), 130);
    EXPECT_EQ(Preferences::GetInt("rewardIndex"), 2);
    EXPECT_FLOAT_EQ(Preferences::GetFloat("rewardtotalEcpm"), 200);
}
