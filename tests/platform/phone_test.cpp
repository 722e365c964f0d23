/*
 * Checks what passes between the phone, the game and analytics. Messages are sent by receiver and
 * method name, as the phone would send them, then time is let pass, and the fixture's records of
 * events, calls and log lines are compared with what should have come. Other tests here read keys
 * that depend on the store, call analytics with empty names, and fetch a player's details from a
 * small local server.
 */
#include "game/core/tools/joined.h"
#include "game/level/catalogue/game_state_hub.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/analytics_bridge.h"
#include "game/platform/reports/analytics_sample.h"
#include "game/platform/reports/om_common_data.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/common_data.h"
#include "tests/support/platform_fixture.h"
#include "tests/support/small_server.h"

TEST_F(PlatformTest, WhatThePhoneTellsByNameReachesTheGameAndNoSecretTheLog) {
    const auto hub = Node::Make("Adverts")->Add<ADSStateManager>();
    GameStateHub::Get();
    Frame();
    int banners = 0, permitted = 0;
    ADSStateManager::BannerShewCallBack.Add(Handler<>(hub.Get(), [&] { banners++; }));
    hub->callback = [&] { permitted++; };
    Board().ShowIDFAInGallery = true;
    Board().curGameIndex = 3;
    // The request comes first because its position is remembered: INTERSTITIAL_CLICK brings no
    // position of its own, yet its report must say "continue", along with "g3" from the index set
    // above.
    TGAEvent::TrackInterstitialADEvent("interstitial_request", "continue");

    // BANNER_IM is the beginning of BANNER_IMPRESSION, and one banner is expected from the two, so
    // a message has to match as a whole.
    for (const char* message : {"BANNER_IMPRESSION", "BANNER_IM", "BANNER_CLICK", "INTERSTITIAL_CLICK"})
        Device::Send("AdsManager", "Callback", message);
    for (const char* method : {"GetIDCallback", "RewardSecretKeyCallback"})
        Device::Send("AdsManager", method, "a secret");
    for (const char* method : {"PermissionRequestCallback", "ReadPermissionRequestCallback"})
        Device::Send("ADSStateManager", method, "1");
    for (const char* answer : {"0", "1"}) Device::Send("ScenePath", "IDFARequestCallBack", answer);
    Pass(0.1);

    EXPECT_EQ(banners, 1);
    EXPECT_EQ(permitted, 1);
    EXPECT_EQ(Told("banner_click"), 1);
    EXPECT_EQ(Told(R"(interstitial_click {"position":"continue","game":"g3"})"), 1);
    EXPECT_EQ(Told("idfa_firstshow_confirm {}"), 1);
    EXPECT_FALSE(Board().ShowIDFAInGallery);
    EXPECT_EQ(Logged("获取到的广告id"), 1);
    EXPECT_EQ(Logged("a secret"), 0);
}

TEST_F(LevelTest, AStoreGetsItsOwnKeysOnlyUnderItsExactName) {
    for (const auto& [name, value] : {std::pair{"adjustToken", "all"},
                                      {"adjustToken.fenbao1", "one"},
                                      {"adjustSecret", "1,2,3,4,5"},
                                      {"thinkDataID", "ours"},
                                      {"thinkDataID.mivotra", "theirs"},
                                      {"tracker.Xiaomi", "mi"},
                                      {"tracker.Xiaomi2", "unheard of"}})
        Settings::Set(name, value);
    // The expected text joins the adjust ID, the think data ID and the tracker. fenbao12 and
    // Xiaomi2 merely begin with a known name and get the common keys, even though tracker.Xiaomi2
    // is set. The mivotra key is different: it is also found inside a longer name such as
    // a_mivotra_b.
    for (const auto& [channel, keys] : {std::pair{"fenbao1", "one ours "},
                                        {"fenbao12", "all ours "},
                                        {"a_mivotra_b", "all theirs "},
                                        {"Xiaomi", "all ours mi"},
                                        {"Xiaomi2", "all ours "},
                                        {"", "all ours "}}) {
        Settings::Set("channel", channel);
        EXPECT_EQ(
            CommonData::getAdjustID() + " " + CommonData::getThinkDataID() + " " + OMCommonData::getTracker(),
            keys);
        // This runs for each of the six channels, but onUserAgreed may reach the phone only once.
        AndroidNativeCode::PelvoXiaoMiAgree();
    }
    EXPECT_EQ(Called("onUserAgreed"), 1);
    EXPECT_EQ(CommonData::getadjustCode(), (std::vector{1, 2, 3, 4, 5}));
}

TEST_F(LevelTest, AnalyticsHearsNothingWithoutANameAndATimedEventLater) {
    using namespace ZorvSDK::Analytics;
    SetThinkTrackEvent("");
    SetThinkUserOnce(nullptr);
    SetThinkLoginID("");
    LogAdjustRevenueEvent("", 1, "USD");
    EXPECT_EQ(calls, std::vector<std::string>());

    const auto sample = Node::Make("Sample")->Add<AnalyticsSample>();
    sample->SendTimedEvent();
    sample->SetLoginID();
    sample->AddToUser();
    // The timed event comes about ten seconds after it was asked for: at 9.9 the two other calls
    // stand alone, at 10.1 it must be the last.
    Pass(9.9);
    EXPECT_EQ(Joined::Join(calls, ';'),
              R"(setThinkingDataUserID Test_user_id;setThinkingDataUserAdd {"test_user_add":2})");
    Pass(0.2);
    EXPECT_EQ(calls.back(), "logThinkingDataTimeEvent test_duration_times");
}

TEST_F(PlatformTest, WhatAnAddressSaysOfThePlayerIsReportedOrNull) {
    SmallServer server([](const std::string& request) {
        // Both replies have the same body, so only the status can turn the second report into
        // "null".
        return Reply(request.find("/there") != request.npos ? "200 OK" : "404 Not Found", "a fan");
    });
    // Frames run until one request is done before the next begins, which fixes the order of the
    // two events.
    for (const char* path : {"/there", "/missing"})
        for (const auto asked = OMCommonData::GetUserInfo(server.Url(path)); !asked.IsDone();) Frame();
    EXPECT_EQ(events, (std::vector<std::string>{R"(yy_warehouse_api {"apidata":"a fan"})",
                                                R"(yy_warehouse_api {"apidata":"null"})"}));
}
