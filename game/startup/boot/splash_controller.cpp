/*
 * Takes the start from the downloaded configuration to the home screen. LoadPkg leads through
 * LoadJsonComplete, InitUrl and ConfigURL to Init, which starts the routine InitSplash. That one
 * settles the adverts and the remote switches, lets PrepareHome ready the next scene alongside,
 * and fills the bar; FillBar then releases the scene. The methods named after requests or
 * coroutines are plain calls here, so each has returned before the next step reads what it set.
 */
#include "game/startup/boot/splash_controller.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/texture_data.h"
#include "engine/files/preferences.h"
#include "engine/run/loop.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/ui/first_view.h"
#include "game/core/board/scene_path.h"
#include "game/core/debug/debug_color.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/global_data.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/om_common_data.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/common_data.h"
#include "game/startup/boot/enter_loading_panel.h"
#include "game/startup/config/ab_test.h"
#include "game/startup/config/dated_activities.h"
#include "game/startup/config/remote_config.h"
#include "game/startup/config/switch_snapshot.h"
#include "game/startup/packages/data_down_loader.h"

namespace {

constexpr float kPause = 1.5f;  // with all set up, before the bar fills
constexpr float kBarTime = 1.5f;
constexpr float kTick = 0.015f;

// These stores have adverts switched off from a version on.
constexpr std::string_view kReviewingStores[] = {"Huawei", "Vivo", "Oppo"};

// Panels that aren't set are skipped, so callers can list them without checking.
void Show(std::initializer_list<Ref<Node>> things, bool shown) {
    for (const Ref<Node>& thing : things)
        if (thing) thing->SetActive(shown);
}

}  // namespace

void SplashController::OnCreate() {
    // Another splash beside the first leaves here and touches neither panels nor pictures.
    if (!FirstWins(Instance, this)) return;
    Show({GameLevelWaring12, rightsNotice}, false);
    Log::Write("splash awake");
    // The card would take longer for their smaller copies than for all else that the start needs of it.
    for (const Texture& picture : splashSprites) picture.data->isPlain = true;
}

void SplashController::OnStart() {
    Log::Write("授权界面已经弹出过");
    ScenePath::Instance->loginTime = Clock::UnixMilliseconds();
    ZorvSDK::AdsManager::Init();
    Log::Write("GetIOSUaMessage");
}

void SplashController::LoadPkg() {
    // The callback holds a Ref and tests it, because the splash may be gone by the time the
    // package arrives.
    DataDownLoader::Instance->LoadPkg(
        "json",
        [splash = Ref(this)](const DownloadPkgObj& job) {
            if (splash) splash->LoadJsonComplete(job);
        },
        false);
}

// ---- set-up, all in one go
void SplashController::LoadJsonComplete(const DownloadPkgObj& job) {
    // Any state but finish is ignored, so the set-up begins only with the configuration at hand.
    if (job.state != DownloadState::finish) return;
    om->InitOM();
    om->Init();  // the switches ask on which day the player first came
    InitUrl();
    KeyEventMgr::instance->loadKeyEvent();
}

void SplashController::InitUrl() {
    // With false the text isn't parsed and remoteConfigABTestType keeps its value; the call is
    // still needed, as it sets the addresses and runs Init.
    ConfigURL(false, "");
    DatedActivities::SetDailyActivity(GlobalData::GetDictValue(config.DailyUrl));
}

void SplashController::ConfigURL(bool result, const std::string& jsonContent) {
    Log::Write(result ? "拉取json: True" : "拉取json: False");
    if (result)
        remoteConfigABTestType = ABTest::DrawRemoteConfigGroup(ParseJson(jsonContent));
    else
        Log::Write("==========拉取Json失败，方案：A");
    // Both have to be set before Init: RequestRemoteConfig reads them, and FillBar needs
    // remoteContentURL again.
    remoteContentURL = config.TEMPLATE_URL;
    remoteconfigURL = config.CONFIG_URL;
    Log::Write("拉取json");
    Init();
}

void SplashController::Init() {
    Log::Write("Init splash");
    setSplashImg();
    GameDataManager::CalcCommentDialogNeeded();
    Show({privacyPanel, pelvoPrivacyPanel}, false);
    needSplashAd = true;
    // OnDestroy reports the home screen only if this has become true, which happens once the bar
    // has run.
    loadComplete = false;
    StartRoutine(InitSplash());
}

void SplashController::setSplashImg() {
    // The cast turns a negative index into a huge one, so the single comparison below covers both
    // ends. A picture that doesn't exist leaves the splash as it is.
    const auto index = static_cast<size_t>(CommonData::getSplashImageIndex());
    if (splashImg && index < splashSprites.size()) splashImg->SetTexture(splashSprites[index]);
}

void SplashController::RequestRemoteAdsConfigCoroutine() {
    DebugColor::LogGreen("load---RequestRemoteAdsConfigCoroutine");
    CalculateAdsEnableState(GlobalData::GetDictValue(config.ADS_CONFIG_URL));
}

void SplashController::CalculateAdsEnableState(const std::string& jsonContent) {
    ScenePath& board = *ScenePath::Instance;
    currentVersionCode = GetVersionCode();
    board.installChannelName = currentChannelName = CommonUtils::GetChannelName();
    if (std::ranges::count(kReviewingStores, currentChannelName) > 0) {
        // A store without an entry reads as -1 and leaves the adverts as they were. With a
        // threshold of 120, version 119 has adverts and version 120 has none.
        thresholdVersionCode = IntIn(ParseJson(jsonContent), currentChannelName, -1);
        if (thresholdVersionCode >= 0) board.allAdsEnableState = currentVersionCode < thresholdVersionCode;
    }
    // Called for the other stores as well, since the rest of the set-up hangs on it.
    RequestRemoteConfig();
}

void SplashController::RequestRemoteConfig() {
    // Read before the remote configuration is parsed: the same key is read again afterwards, and
    // the difference tells whether the levels are newer.
    const int localVersion = Preferences::GetInt(PrefsKey::levelVersionNumber);
    RemoteConfig::ParseRemoteConfigCoroutine(GlobalData::GetDictValue(remoteconfigURL));
    Show({GameLevelWaring, gameAdvice, rightsNotice}, RemoteConfig::ShowsNotices());
    IsUpdateTheLevelConfigurationTable(localVersion);
    DataDownLoader::Instance->Init(config, remoteContentURL, needRefreshRemoteLevel);
    DebugColor::LogGreen("load---RequestRemoteConfig");
}

void SplashController::IsUpdateTheLevelConfigurationTable(int localVersionNum) {
    const bool isFirstStart = !GameDataManager::GetBoolFromPrefs(PrefsKey::appFirstOpenedFlagKey, false);
    if (isFirstStart) GameDataManager::SetBoolToPrefs(PrefsKey::appFirstOpenedFlagKey, true);
    // A first start refreshes the levels whatever the numbers say. Otherwise 7 before and 9 now
    // means a refresh, while equal numbers mean none.
    needRefreshRemoteLevel =
        isFirstStart || localVersionNum < Preferences::GetInt(PrefsKey::levelVersionNumber);
    if (!needRefreshRemoteLevel) Log::Write("load-----bbbbbbbbbbbbbbbbbbbbb");
}

// ---- into the home screen

// While nothing else is to do, and the player looks at the splash already.
Routine SplashController::PrepareHome() {
    // Half a second in, which leaves a second of the pause for this work before the bar starts to
    // move.
    co_await Seconds(kPause / 3);
    Scenes::Prepare(nextSceneName);
    FirstView::Prepare();
}

Routine SplashController::InitSplash() {
    // Has to come before DecideSplashAd, which may read the allAdsEnableState set in here.
    RequestRemoteAdsConfigCoroutine();
    StartRoutine(PrepareHome());
    co_await Seconds(kPause);
    SwitchSnapshot::Init();
    needSplashAd = DecideSplashAd();
    needSplashAd = false;  // decided on and reported, but never shown
    // Equal times let the bar run to its end. With the pause before it, the splash stays for about
    // three seconds or more.
    co_await FillBar(kBarTime, kBarTime);
    ExternalMethodManager::InvokeAndroidMethod("ShowNative");
}

// Fills the bar up to until / barTime, then lets the home screen in. Callers choose by the two
// times whether it gets full: 1.5 and 1.5 do, 1 and 2.5 stop at about 0.4.
Routine SplashController::FillBar(float until, float barTime) {
    ScenePath::Instance->isSplashIntoGallery = true;
    for (float timer = 0; timer < until;) {
        co_await Seconds(kTick);
        // Adds the planned tick, not the time that passed, so slow frames lengthen the run instead
        // of making the bar jump.
        timer += kTick;
        prograssBar->RefreshProgress(timer / barTime);
    }
    DataDownLoader::Instance->Init(config, remoteContentURL, false);
    // Set before the scene is released, because the release can destroy the splash and OnDestroy
    // reads it.
    loadComplete = true;
    allowSceneActivation();
}

void SplashController::allowSceneActivation() { Scenes::ReleasePrepared(); }

// The splash goes just before the home screen comes.
void SplashController::OnDestroy() {
    // Posted, not called, so that the event is sent after this teardown. HomeMD is static and
    // needs nothing of the splash, which is gone by then.
    if (loadComplete) MainThread::Post(HomeMD);
}

void SplashController::HomeMD() { TGAEvent::HomeEvent(); }

// ---- the app's version
int SplashController::GetVersionCode() { return CommonUtils::GetVerCode(); }

void SplashController::CheckVersionCode() {
    TGAEvent::TrackUserUpdateProperty("current_version", CommonUtils::GetVerName());
    // The install version is sent only while its flag is unset; the current version goes out on
    // each call.
    if (!GameDataManager::GetBoolFromPrefs(PrefsKey::installVersionRecordedKey, false))
        TGAEvent::TrackUserUpdateProperty("install_version", CommonUtils::GetVerName());
}

// ---- the consent panels
void SplashController::OnClickAgree() {
    Log::Write("click agree btn");
    Show({privacyPanel, pelvoPrivacyPanel, lastingPrivacyPanel}, false);
    GameDataManager::SetIntToPrefs("UserChooseAgree", 1);
    om->InitOM();
}
// Refusing stores no choice, unlike OnClickAgree, and ends the game.
void SplashController::OnClickRefuse() { MainLoop::Quit(); }
void SplashController::OnClickPrivacyPolicyButton() { CommonUtils::OpenURL(CommonData::getPrivacyUrl()); }
void SplashController::OnClickServiceAgreementButton() { CommonUtils::OpenURL(CommonData::getServiceUrl()); }
