/*
 * Runs the boot scene up to a chosen log line, lets the test step in as the phone or the player,
 * and counts the frames until the home scene. Frames stand for time here: the full bar takes about
 * 101, the one behind an advert about 67, and without a network it is under ten. Settings,
 * preferences and tables are prepared before StartUntilLogged, adverts are played through
 * AdsManager::Callback, and the log and the recorded calls show what happened.
 */
#include "engine/draw/image.h"
#include "engine/files/built_in.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/saves/prefs_key.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/startup/boot/splash_controller.h"
#include "tests/support/level_fixture.h"

namespace {

// The first scene as it ships, on the way to an empty home screen.
class SplashTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // The shipped tables have to be read before AddScene changes the content folder. They are
        // then written into the new one, where the boot scene finds them.
        const std::string tables = *Files::Read(BuiltIn::Folder() + "/../files/Pkg/json.data");
        AddScene("Gallery", "Home\n");  // from here on the content is the test's own
        Files::Write(BuiltIn::Folder() + "/../files/Pkg/json.data", tables);
        // Each call is recorded as its method and first argument, to be counted later.
        // "retrieveUrlFor" has 14 letters, so the answer is whatever follows it, and a page opened
        // afterwards appears as "openURL PrivacyPolicy".
        Device::SetResponder([this](auto, std::string_view method, auto& arguments) -> std::string {
            calls.push_back(std::string(method) + (arguments.empty() ? "" : " " + arguments[0]));
            if (method == "isNetworkReachable") return isOnline ? "true" : "false";
            return method.starts_with("retrieveUrlFor") ? std::string(method.substr(14)) : "";
        });
    }
    static void Configure(const std::string& entry, const char* table) {
        GlobalData::SetDictValue(entry, table);
    }
    // How many frames it took.
    int Until(const std::function<bool()>& condition) {
        // The condition is tested before each frame, so one that already holds costs 0. After
        // 10,000 frames the check fails instead of the test hanging.
        int frames = 0;
        for (; !condition() && frames < 10'000; frames++) Frame();
        EXPECT_TRUE(condition());
        return frames;
    }
    void StartUntilLogged(const char* line) {
        Scenes::Load("Boot");
        Until([&] { return Logged(line) > 0; });
    }
    int FramesToHome() {
        return Until([] { return Scenes::Active() == "Gallery"; });
    }

    static constexpr const char* decided = "needSplashAd33333333:";
    static constexpr int wholeBar = 101, barBehindAdvert = 67;  // ticks, one a frame
    bool isOnline = true;
};

}  // namespace

TEST_F(SplashTest, TheFirstStartReportsThatItShowsNoAdvert) {
    // The address serves as the key under which the table is stored. Adverts are switched on here,
    // so that only the first start can be the reason for showing none.
    Configure(MainURL().CONFIG_URL, R"({"screen_adsnew": 1})");
    StartUntilLogged(decided);
    EXPECT_TRUE(Logged("needSplashAd22222:False"));
    EXPECT_EQ(Logged(R"("error_code":"512")"), 1);
    EXPECT_EQ(Preferences::GetInt(PrefsKey::appFirstOpenedStateKey), 1);

    EXPECT_EQ(Called("ShowNative"), 0);
    EXPECT_NEAR(FramesToHome(), wholeBar, 3);
    // The home scene is active one frame before its advert and its report are due.
    Frame();
    EXPECT_EQ(Called("ShowNative"), 1);
    EXPECT_EQ(Logged("eventName ==>home|"), 1);
}

TEST_F(SplashTest, AStoreSwitchesAdvertsOffFromItsVersionOn) {
    Settings::Set("channel", "Huawei");
    Settings::Set("versionCode", "105");
    // Marks the app as opened before, so that the first start can't be what holds the advert back.
    Preferences::SetInt(PrefsKey::appFirstOpenedStateKey, 1);
    Configure(MainURL().CONFIG_URL, R"({"screen_adsnew": 1, "fcm_switch": {"moren": 1}})");
    // The limit equals the version set above, 105, so the limit itself already counts as switched
    // off.
    Configure(MainURL().ADS_CONFIG_URL, R"({"Huawei": "105"})");
    StartUntilLogged(decided);
    EXPECT_FALSE(Board().allAdsEnableState);
    EXPECT_TRUE(Logged("needSplashAd1111:False"));
    EXPECT_FALSE(SplashController::Instance->node->Find("Safe/Advice")->IsActive());
}

TEST_F(SplashTest, AnAdvertThatFailsStillLeadsHome) {
    StartUntilLogged(decided);
    ZorvSDK::AdsManager& adverts = *ZorvSDK::AdsManager::instance;
    adverts.Callback("INIT_FAIL");
    SplashController::Instance->ShowSplashAd();
    // The request is held while the adverts aren't ready, and INIT_SUCCEED sends it without a
    // second ShowSplashAd.
    EXPECT_EQ(Logged("==>splash_location"), 0);
    adverts.Callback("INIT_SUCCEED");
    EXPECT_EQ(Logged("==>splash_location"), 1);

    adverts.Callback("SPLASH_FAILED");
    EXPECT_EQ(Logged(R"("error_code":"302")"), 1);
    EXPECT_NEAR(FramesToHome(), barBehindAdvert, 3);
}

TEST_F(SplashTest, AnAdvertThatShowsShortensTheBar) {
    StartUntilLogged(decided);
    ZorvSDK::AdsManager& adverts = *ZorvSDK::AdsManager::instance;
    // Here the adverts are ready first, so ShowSplashAd sends the request at once.
    adverts.Callback("INIT_SUCCEED");
    SplashController::Instance->ShowSplashAd();
    EXPECT_EQ(Logged("==>splash_location"), 1);
    for (const char* news : {"SPLASH_LOADED", "SPLASH_IMPRESSION"}) adverts.Callback(news);
    EXPECT_NEAR(FramesToHome(), barBehindAdvert, 3);
    EXPECT_EQ(Logged("==>splash_error"), 0);
}

TEST_F(SplashTest, WithoutANetworkNoAdvertIsWaitedFor) {
    isOnline = false;
    StartUntilLogged(decided);
    // No message from the adverts follows. The missing network alone has to report 511 and lead
    // home.
    SplashController::Instance->ShowSplashAd();
    EXPECT_EQ(Logged(R"("error_code":"511")"), 1);
    EXPECT_LT(FramesToHome(), 10);
}

TEST_F(SplashTest, ConsentOpensThePapersAndIsRemembered) {
    StartUntilLogged("Init splash");
    const Ref<Node> panel = SplashController::Instance->node->Find("Privacy");
    panel->SetActive(true);
    const auto press = [&](const std::string& button) {
        panel->Find("Panel/" + button)->Get<Button>()->onClick.Raise();
    };
    // Reading the papers must not count as consent: the key is still missing after both and
    // appears only with Agree.
    press("Policy");
    press("Terms");
    EXPECT_EQ(Called("openURL PrivacyPolicy"), 1);
    EXPECT_EQ(Called("openURL TermOfUse"), 1);
    EXPECT_FALSE(Preferences::Has("UserChooseAgree"));
    press("Agree");
    EXPECT_EQ(Preferences::GetInt("UserChooseAgree"), 1);
    EXPECT_FALSE(panel->IsActive());
}

TEST_F(SplashTest, APictureWithWordsSpeaksThePhonesLanguage) {
    for (const auto& [language, picture] :
         {std::pair{"ChineseTraditional", "UI/pill_white"}, {"English", "UI/progress_well"}}) {
        // The language is set before the scene is built, and each language gets a scene of its
        // own.
        Settings::Set("language", language);
        const Ref<Node> scene = Build(R"(
Picture
  + Image
  + SplashImage chinaSplashSprite=UI/pill_white englishSplashSprite=UI/progress_well
)");
        EXPECT_EQ(scene->Find("Picture")->Get<Image>()->GetSprite().name, Sprite::BuiltIn(picture).name);
    }
}
