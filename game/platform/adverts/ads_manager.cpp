/*
 * Bridges the game and the advert code on the device. Requests go out through Ask as a method name
 * with text arguments; what happens afterwards comes back as messages, which Callback turns into
 * events. OnCreate has to run before Init, because it fetches the value that Init tests. Log-in
 * answers pass through here as well and go straight on to LoginAnswers.
 */
#include "game/platform/adverts/ads_manager.h"

#include <map>

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/saves/prefs_key.h"
#include "game/platform/phone/native_app.h"

namespace ZorvSDK {

// Every argument and answer crosses as text, so flags and numbers are converted on the way.
static std::string Ask(std::string_view method, const std::vector<std::string>& arguments = {}) {
    return Device::Call("com.vellora.ads.AdsManager", method, arguments);
}
// Anything but exactly "true" counts as no, an empty answer included.
static bool AskIf(std::string_view method) { return Ask(method) == "true"; }
// Spelled in the same lower case that AskIf expects from the other side.
static std::string YesNo(bool yes) { return yes ? "true" : "false"; }

// The first one made stays the instance; a later one doesn't replace it.
void AdsManager::OnCreate() {
    if (!instance) instance = this;
    node->SurviveScenes();
    AndroidAdsManager = Ask("instance");
}

// ---- requests
void AdsManager::Init() {
    Log::Write("初始化广告");
    // An empty value means that the device gave no answer in OnCreate. The error is logged and
    // initAds isn't asked for.
    if (AndroidAdsManager.empty()) return Log::Error("聚合初始化异常");
    Ask("initAds");
}
// Hands on the answer to getRealCountry just as it comes.
std::string AdsManager::GetIPAddress() { return Ask("getRealCountry"); }
bool AdsManager::CheckGdprStatus() { return AskIf("getGDPRStatus"); }
void AdsManager::LoadSplash(bool isTop) { Ask("loadSplash", {YesNo(isTop)}); }
void AdsManager::ShowSplash() { Ask("showSplash"); }
void AdsManager::ShowBanner(bool isTop) { Ask("showBanner", {YesNo(isTop)}); }
void AdsManager::HideBanner() { Ask("hideBanner"); }
// Availability is a separate question: the show calls below don't test it, so a caller who needs
// to know must ask first.
bool AdsManager::IsAvailableInterstitial() { return AskIf("hasInterstitial"); }
void AdsManager::ShowInterstitial(const std::string& scenes) { Ask("showInterstitial", {scenes}); }
bool AdsManager::IsAvailableIntersPage() { return AskIf("hasIntersPage"); }
void AdsManager::ShowIntersPage(const std::string& scenes) { Ask("showIntersPage", {scenes}); }
bool AdsManager::IsAvailableRewardVideo() { return AskIf("hasRewardVideo"); }
void AdsManager::ShowRewardVideo(const std::string& scenes) { Ask("showRewardVideo", {scenes}); }
// Returns nothing about success. A loaded or failed advert is made known later, by a message to
// Callback.
void AdsManager::LoadInterstitialAD() { Ask("loadInterstitialAd"); }
void AdsManager::LoadRewardedAD() { Ask("loadRewardedAd"); }
void AdsManager::LoadNative(double width, double height) {
    // Numbers travel as text: a width of 320.5 is sent as "320.5".
    Ask("loadNativeAd", {Format("{}", width), Format("{}", height)});
}
bool AdsManager::IsAvailableNative() { return AskIf("hasNative"); }
void AdsManager::ShowNative(double x, double y) { Ask("showNativeAd", {Format("{}", x), Format("{}", y)}); }
void AdsManager::HideNative() { Ask("hideNative"); }
void AdsManager::SetAdSoundEnable(bool isEnable) { Ask("setAdSoundEnable", {YesNo(isEnable)}); }
void AdsManager::SetTopOnChannel(const std::string& channel) { Ask("setChannel", {channel}); }
void AdsManager::SetTopOnSupChannel(const std::string& channel) { Ask("setSubChannel", {channel}); }
void AdsManager::ShowOpenOrInstallAppDialog() { Ask("showOpenOrInstallAppDialog"); }
void AdsManager::AgreeGDPR(bool isAuthorization) { Ask("agreeGDPR", {YesNo(isAuthorization)}); }
void AdsManager::AgreeCOPPA(bool state) { Ask("agreeCOPPA", {YesNo(state)}); }

// ---- answers
void AdsManager::Callback(std::string message) {
    using A = AdsManager;
    // Built once, on the first message. It holds pointers to members, not events, so the table
    // serves whichever object receives the message. To support a new message, add its event to the
    // class and a row here.
    static const std::map<std::string_view, Event<> A::*> slots = {
        {"INIT_SUCCEED", &A::onInitAdsSucceed},
        {"INIT_FAIL", &A::onInitAdsFailed},
        {"SPLASH_REQUEST", &A::onSplashRequest},
        {"SPLASH_LOADED", &A::onSplashLoaded},
        {"SPLASH_FAILED", &A::onSplashLoadedFailed},
        {"SPLASH_IMPRESSION", &A::onSplashImpression},
        {"BANNER_IMPRESSION", &A::onBannerImpression},
        {"BANNER_CLICK", &A::onBannerClick},
        {"BANNER_FAILED", &A::onBannerLoadedFailed},
        {"INTERSTITIAL_REQUESTING", &A::onInterstitialRequest},
        {"INTERSTITIAL_LOADED", &A::onInterstitialLoaded},
        {"INTERSTITIAL_FAILED", &A::onInterstitialLoadedFailed},
        {"INTERSTITIAL_OPEN", &A::onInterstitialOpen},
        {"INTERSTITIAL_CLOSE", &A::onInterstitialClose},
        {"INTERSTITIAL_CLICK", &A::onInterstitialClick},
        {"REWARD_REQUESTING", &A::onRewardRequest},
        {"REWARD_LOADED", &A::onRewardLoaded},
        {"REWARD_FAILED", &A::onRewardLoadFialed},
        {"REWARD_OPEN", &A::onRewardOpen},
        {"REWARD_CLOSE", &A::onRewardInterrupt},
        {"REWARD_PLAY_ERROR", &A::onRewardPlayError},
        {"REWARD_COMPLETE", &A::onRewardComplete},
        {"REWARD_CLICK", &A::onRewardClick},
        {"NATIVE_LOADED", &A::onNativeLoaded},
        {"NATIVE_FAILED", &A::onNativeLoadedFailed},
        {"NATIVE_CLICK", &A::onNativeClick},
        {"NATIVE_OPEN", &A::onNativeOpen},
        {"NATIVE_CLOSE", &A::onNativeClose},
        {"INTERSPAGE_LOADED", &A::onIntersPageLoaded},
        {"INTERSPAGE_FAILED", &A::onIntersPageLoadedFailed},
        {"INTERSPAGE_OPEN", &A::onIntersPageOpen},
        {"INTERSPAGE_CLOSE", &A::onIntersPageClose},
        {"INTERSPAGE_CLICK", &A::onIntersPageClick},
    };
    // The flag changes before the event is raised, so a handler that reads isInitAdsSucceed sees
    // the new state.
    if (message == "INIT_SUCCEED") isInitAdsSucceed = true;
    if (message == "INIT_FAIL") isInitAdsSucceed = false;
    // A message without a row is ignored. With one, the event is looked up on this object and
    // raised: "REWARD_COMPLETE" raises onRewardComplete, while "REWARD_CLOSE" raises
    // onRewardInterrupt.
    if (const auto slot = slots.find(message); slot != slots.end()) (this->*slot->second).Raise();
}

// The data is passed on unparsed, so each listener has to read the text itself.
void AdsManager::ImpressionCallback(std::string data) {
    Log::Write("用户级别的数据返回" + data);
    onImpressionDataCallback.Raise(data);
}
void AdsManager::AnalyticsCallback(std::string network) {
    Log::Write("adjustnetwork返回" + network);
    onAnalyticsCallback.Raise(network);
}
void AdsManager::ReyunAttributionCallback(std::string attribution) {
    Log::Write("热云归因数据返回" + attribution);
    onReyunAttributionCallback.Raise(attribution);
}
// Raised without a line in the log, unlike the three answers above.
void AdsManager::RewardSecretKeyCallback(std::string secretKey) {
    onRewardSecretKeyCallback.Raise(secretKey);
}
void AdsManager::GetIDCallback(std::string id) { onGetAdvertismentID.Raise(id); }

// The three log-in answers raise no event here; LoginAnswers alone deals with them.
void AdsManager::weChatLogin(std::string msg) { LoginAnswers::WeChat(msg); }
void AdsManager::LoginSucceeded(std::string userInfo) { LoginAnswers::Succeeded(userInfo); }
void AdsManager::LoginFailed(std::string res) { LoginAnswers::Failed(res); }

// The home screen looks for this mark and opens the festival's page.
void AdsManager::OnClickDeepLinkAct() { Preferences::SetInt(PrefsKey::ClickDeeplinkAct, 120); }

}  // namespace ZorvSDK
