// The advert over the splash: whether one is due, and the way to the home screen behind it.
#include "engine/core/log.h"
#include "engine/device/device.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/platform/adverts/ads_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/boot/splash_controller.h"

using ZorvSDK::AdsManager;

namespace {

// The advert covers the splash, so the bar stops short of its end.
constexpr float kBarTime = 2.5f, kWait = 1;

// Hands the value back, so a condition can be logged right where it is tested.
bool Logged(const std::string& what, bool value) {
    Log::Write(what + (value ? "True" : "False"));
    return value;
}

// The very first start has a switch of its own.
bool IsAdvertDue() {
    // A missing flag reads as false and means a first start. Later starts follow
    // allAdsEnableState, so CalculateAdsEnableState has to have run before.
    if (Logged("appFirstOpenedState:",
               GameDataManager::GetBoolFromPrefs(PrefsKey::appFirstOpenedStateKey, false)))
        return Logged("needSplashAd1111:", ScenePath::Instance->allAdsEnableState);
    // Set before the switch is read: the first start is used up even if no advert turns out to be
    // due.
    GameDataManager::SetBoolToPrefs(PrefsKey::appFirstOpenedStateKey, true);
    const bool due = Logged("needSplashAd22222:",
                            GameDataManager::GetBoolFromPrefs(PrefsKey::firstSplashEnableKey, false));
    if (!due) TGAEvent::SplashADErrorCode("", "512");
    return due;
}

}  // namespace

bool SplashController::DecideSplashAd() {
    const bool enabled = Logged("开屏allSplashEnable:",
                                GameDataManager::GetBoolFromPrefs(PrefsKey::allSplashEnableKey, false));
    // With the general switch off, IsAdvertDue isn't called at all. The first-start flag then
    // stays unset, and the first start with the switch on is still treated as the first.
    return Logged("needSplashAd33333333:", enabled && IsAdvertDue());
}

void SplashController::ShowSplashAd() {
    Log::Write("ShowSplashAd:");
    // Only the exact answer "false" counts as offline; it skips the advert and goes straight to
    // the home screen.
    if (Device::Call("system", "isNetworkReachable") == "false") {
        TGAEvent::SplashADErrorCode("", "511");
        return allowSceneActivation();
    }
    AdsManager& adverts = *AdsManager::instance;
    if (AdsManager::IsAdsInitSucceed()) {
        Log::Error("广告已初始化完成，直接初始化广告");
        TGAEvent::SplashADLocationEvent("");
    } else {
        // The location event is then sent from OnAdsInitialised, so either way it waits for the
        // adverts to be ready.
        adverts.onInitAdsSucceed.Add(this, &SplashController::OnAdsInitialised);
    }
    adverts.onSplashLoadedFailed.Add(this, &SplashController::OnSplashAdFailed);
    adverts.onSplashLoaded.Add(this, &SplashController::OnSplashAdLoaded);
    adverts.onSplashImpression.Add(this, &SplashController::OnSplashAdShown);
}

void SplashController::OnAdsInitialised() {
    Log::Write("监听广告初始化完成，直接初始化广告");
    TGAEvent::SplashADLocationEvent("");
}

void SplashController::OnSplashAdFailed() {
    TGAEvent::SplashADErrorCode("", "302");
    // A failed advert fills the bar just as a shown one does, so the start goes on without it.
    StartRoutine(loadSplashCortine());
}
void SplashController::OnSplashAdLoaded() { Log::Write("ShowSplashAd222222:"); }
void SplashController::OnSplashAdShown() { StartRoutine(loadSplashCortine()); }

// One second on a scale of 2.5 takes the bar to about 0.4 before the home screen is let in.
Routine SplashController::loadSplashCortine() { return FillBar(kWait, kBarTime); }
