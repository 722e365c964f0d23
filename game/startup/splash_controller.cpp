/*
 * Takes the game from the splash picture to the home screen. LoadPkg asks for the tables, and
 * their arrival in LoadJsonComplete sets off the rest: switches and configuration are read in one
 * go, while the routine InitSplash waits, prepares the next scene, fills the bar and lets the
 * scene in. Results go to the shared ScenePath and to the preferences, and three events tell
 * listeners how far the start has come. The consent buttons stand apart from this chain.
 */
#include "game/startup/splash_controller.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/run/loop.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/core/analytics.h"
#include "game/core/dates.h"
#include "game/core/game_data_manager.h"
#include "game/core/global_data.h"
#include "game/core/phone.h"
#include "game/core/scene_path.h"
#include "game/startup/data_down_loader.h"
#include "game/startup/enter_loading_panel.h"
#include "game/startup/remote_config.h"

namespace {

constexpr float kPause = 1.5f;  // with all set up, before the bar fills
constexpr float kBarTime = 1.5f;
// The bar takes about 1.5 / 0.015 = 100 steps.
constexpr float kTick = 0.015f;

// These stores have adverts switched off from a version on.
constexpr std::string_view kReviewingStores[] = {"Huawei", "Vivo", "Oppo"};

}  // namespace

void SplashController::OnCreate() {
    // The first controller stays the instance; a later one removes its own node and leaves
    // Instance untouched.
    if (Instance) {
        node->Destroy();
        return;
    }
    Instance = this;
    Log::Write("splash awake");
}

void SplashController::OnStart() {
    // Set before the event, so that listeners of onStart already find the login time.
    ScenePath::Instance->loginTime = Clock::Now();
    onStart.Raise();
}

void SplashController::LoadPkg() {
    // The answer comes later, so the callback tests its Ref before it touches the controller.
    DataDownLoader::Instance->LoadPkg(
        "json",
        [splash = Ref(this)](const DownloadPkgObj& job) {
            if (splash) splash->LoadJsonComplete(job);
        },
        false);
}

// ---- set-up, all in one go
void SplashController::LoadJsonComplete(const DownloadPkgObj& job) {
    // In any other state nothing below runs, and the splash stays until a job reports finish.
    if (job.state != DownloadState::finish) return;
    onPackage.Raise();
    // The routine started in here begins with a pause, so the daily activity is set and
    // onConfigured raised before the next scene is prepared.
    Init();
    SetDailyActivity(GlobalData::GetDictValue(config.DailyUrl));
    onConfigured.Raise();
}

void SplashController::Init() {
    Log::Write("Init splash");
    GameDataManager::CalcCommentDialogNeeded();
    for (const Ref<Node>& panel : privacyPanels) panel->SetActive(false);
    CalculateAdsEnableState();
    RequestRemoteConfig();
    StartRoutine(InitSplash());
}

void SplashController::CalculateAdsEnableState() {
    ScenePath& board = *ScenePath::Instance;
    board.installChannelName = CommonUtils::GetChannelName();
    const Json thresholds = ParseJson(GlobalData::GetDictValue(config.ADS_CONFIG_URL));
    // Only a listed store with a threshold of its own changes the switch; for other channels it
    // keeps its value. With a threshold of 120, version 119 has adverts and version 120 has none.
    for (const std::string_view store : kReviewingStores)
        if (board.installChannelName == store && thresholds.contains(store))
            board.allAdsEnableState = CommonUtils::GetVerCode() < IntIn(thresholds, store);
}

void SplashController::RequestRemoteConfig() {
    // Has to be read before the remote configuration is parsed: the comparison further down reads
    // the same key again, and two reads after the parse would give equal numbers and no update.
    const int localVersion = Preferences::GetInt("level_version_number");
    RemoteConfig::ParseRemoteConfigCoroutine(GlobalData::GetDictValue(config.CONFIG_URL));
    for (const Ref<Node>& notice : notices) notice->SetActive(RemoteConfig::ShowsNotices());
    DataDownLoader::Instance->Init(config, config.TEMPLATE_URL,
                                   IsUpdateTheLevelConfigurationTable(localVersion));
}

bool SplashController::IsUpdateTheLevelConfigurationTable(int localVersionNum) const {
    // Once the flag is 1 the versions decide: 3 before and 4 now asks for an update, 4 and 4
    // doesn't. Until then the answer is yes whatever the versions are.
    if (Preferences::GetInt("AppFirstOpenedFlag") == 1)
        return localVersionNum < Preferences::GetInt("level_version_number");
    GameDataManager::SetBoolToPrefs("AppFirstOpenedFlag", true);
    return true;
}

// The first list entry whose days include today.
void SplashController::SetDailyActivity(const std::string& jsonContent) {
    const int64_t today = Dates::Days(Clock::Now());
    for (const Json& entry : ParseJson(jsonContent)) {
        DateTime first, last;
        // An entry with a date that can't be parsed is passed over, and the search goes on.
        if (!Dates::Parse(TextIn(entry, "opentime"), first) ||
            !Dates::Parse(TextIn(entry, "closetime"), last))
            continue;
        // Whole days are compared, so the closing day still counts: an activity from day 10 to day
        // 12 runs on 10, 11 and 12. If no entry fits, DailyActivity is left as it was.
        if (Dates::Days(first) > today || Dates::Days(last) < today) continue;
        auto activity = std::make_shared<DailyData>();
        activity->opentime = TextIn(entry, "opentime");
        activity->closetime = TextIn(entry, "closetime");
        activity->descrption = TextIn(entry, "descrption");
        activity->activityjson = TextIn(entry, "activityjson");
        ScenePath::Instance->DailyActivity = activity;
        return;
    }
}

// ---- into the home screen
Routine SplashController::InitSplash() {
    co_await Seconds(kPause);
    Scenes::Prepare(nextSceneName);
    RemoteConfig::InitScenePath();
    DecideSplashAd();
    ScenePath::Instance->isSplashIntoGallery = true;
    // The timer is tested before the step is added, so the last value given to the bar can lie
    // slightly above 1.
    for (float timer = 0; timer < kBarTime;) {
        co_await Seconds(kTick);
        timer += kTick;
        prograssBar->RefreshProgress(timer / kBarTime);
    }
    Scenes::ReleasePrepared();
    Device::Call("activity", "ShowNative");
}

// An advert over the splash is decided on and reported, but never shown.
void SplashController::DecideSplashAd() {
    if (!GameDataManager::GetBoolFromPrefs("screen_adsnew", false)) return;
    if (GameDataManager::GetBoolFromPrefs("AppFirstOpenedState", false)) return;
    // Set before the report, so this point is passed once per installation's preferences. While
    // "screen_adsnew" is off the flag isn't touched, and a later start can still get here.
    GameDataManager::SetBoolToPrefs("AppFirstOpenedState", true);
    if (!GameDataManager::GetBoolFromPrefs("screen_ads_firstnew", false))
        Analytics::Track("splash_error", {{"position", ""}, {"error_code", "512"}});
}

// ---- the consent panels
void SplashController::OnClickAgree() {
    for (const Ref<Node>& panel : privacyPanels) panel->SetActive(false);
    GameDataManager::SetIntToPrefs("UserChooseAgree", 1);
    // LoadJsonComplete raises the same event, so a listener can hear it more than once.
    onPackage.Raise();
}
void SplashController::OnClickRefuse() { MainLoop::Quit(); }
void SplashController::OnClickPrivacyPolicyButton() { CommonUtils::OpenPrivacyPolicy(); }
void SplashController::OnClickServiceAgreementButton() { CommonUtils::OpenTermsOfUse(); }
