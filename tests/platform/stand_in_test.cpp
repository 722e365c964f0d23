#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/stand_in/stand_in_phone.h"
#include "tests/support/engine_fixture.h"

namespace {

// A player who asks for a video, and what comes of it.
class StandInTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        StandInPhone::Connect();
        Components::Add<ADSStateManager>();
        Build("Adverts\n  + ADSStateManager\n");
    }
    // Neither handler may run before the request returns, and the advert itself appears only
    // later, so callers can finish their own work first.
    void Ask() {
        const Object* const owner = &Stage::Root();
        ADSStateManager::ShowRewardAd("hint", Handler<RewardType>(owner, [this](RewardType) { rewards++; }),
                                      Handler<>(owner, [this] { refusals++; }));
        EXPECT_EQ(rewards + refusals, 0) << "never inside the request";
        EXPECT_FALSE(Stage::Find("Advert"));
    }

    int rewards = 0, refusals = 0;
};

}  // namespace

TEST_F(StandInTest, AVideoWatchedToItsEndPays) {
    Ask();
    Pass(4);
    EXPECT_TRUE(Stage::Find("Advert"));
    // After 4 seconds the video still runs and nothing is paid; by 6 it has ended, gone and paid
    // once.
    EXPECT_EQ(rewards, 0);
    Pass(2);
    EXPECT_FALSE(Stage::Find("Advert"));
    EXPECT_EQ(rewards, 1);
}

TEST_F(StandInTest, AVideoClosedEarlyDoesNot) {
    Ask();
    Pass(1);
    Stage::Find("CloseAdvert")->Get<Button>()->Press();
    Pass(7);
    EXPECT_FALSE(Stage::Find("Advert"));
    EXPECT_EQ(rewards, 0);
}

TEST_F(StandInTest, APhoneMayHaveNoAdvert) {
    Settings::Set("adverts", "none");
    Ask();
    Pass(7);
    EXPECT_FALSE(Stage::Find("Advert"));
    EXPECT_EQ(rewards, 0);
    EXPECT_EQ(refusals, 1);
}

TEST_F(StandInTest, ABannerTakenBackNeverShows) {
    ADSStateManager::ShowBanner(false);
    // Taken back at once, before the banner has appeared; a delayed showing must not bring it
    // back.
    ADSStateManager::HideBanner();
    Pass(1);
    EXPECT_FALSE(Stage::Find("Banner"));
}
