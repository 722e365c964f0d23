/*
 * Measures in frames how soon the splash gives way to the home scene when its advert is offline,
 * fails or shows. Each Story runs through the same test: boot until the configuration is read, ask
 * for the advert, play the phone's messages, then count.
 */
#include "app/features.h"
#include "engine/scene/scenes.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/startup/boot/splash_controller.h"
#include "tests/support/level_fixture.h"

namespace {

struct Story {
    const char* name;
    bool online;
    std::vector<std::string> messages;  // from the phone's adverts
    const char* reported;
    int mostFrames;  // until the home screen; the splash's own bar takes a hundred
};

class SplashAdvert : public LevelTest, public testing::WithParamInterface<Story> {};

}  // namespace

TEST_P(SplashAdvert, ShortensTheWayHome) {
    const Story& story = GetParam();
    Device::SetResponder([&](auto, std::string_view method, auto&) -> std::string {
        return method == "isNetworkReachable" && !story.online ? "false" : "";
    });
    RegisterFeatures();
    Scenes::Load("Boot");
    for (int i = 0; i < 1000 && !Board().loadConfigFinished; i++) Frame();
    ASSERT_TRUE(Board().loadConfigFinished);
    // Puts each story at the same starting point, and clearing the log afterwards leaves only
    // reports from the advert itself to be counted.
    ZorvSDK::AdsManager::instance->Callback("INIT_FAIL");
    log.clear();

    SplashController::Instance->ShowSplashAd();
    for (const std::string& message : story.messages) ZorvSDK::AdsManager::instance->Callback(message);
    int frames = 0;
    // The limit of 200 ends a splash that never leaves, and the check below then fails.
    for (; frames < 200 && Scenes::Active() != "Gallery"; frames++) Frame();
    EXPECT_LE(frames, story.mostFrames);
    EXPECT_EQ(Logged(story.reported), 1);
}

INSTANTIATE_TEST_SUITE_P(
    When, SplashAdvert,
    testing::Values(
        Story{"Offline", false, {}, R"("error_code":"511")", 3},
        Story{"Failed", true, {"SPLASH_FAILED"}, R"("error_code":"302")", 72},
        Story{"Shown", true, {"INIT_SUCCEED", "SPLASH_LOADED", "SPLASH_IMPRESSION"}, "splash_location", 72}),
    [](const auto& story) { return story.param.name; });
