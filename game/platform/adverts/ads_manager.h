#pragma once
#include <string>
#include <string_view>

#include "engine/core/event.h"
#include "engine/scene/component.h"

namespace ZorvSDK {

// The bridge to the phone's adverts: requests go out by name, and what becomes of them comes back as events.
// It knows no rules; those are the advert hub's.
class AdsManager : public Component {
public:
    static inline Ref<AdsManager> instance;  // the first one

    // ---- requests; nothing is answered inside them
    static void Init();
    static bool IsAdsInitSucceed() { return isInitAdsSucceed; }
    static std::string GetIPAddress();
    static bool CheckGdprStatus();
    static void LoadSplash(bool isTop);
    static void ShowSplash();
    static void ShowBanner(bool isTop);
    static void HideBanner();
    static bool IsAvailableInterstitial();
    static void ShowInterstitial(const std::string& scenes);  // the placement
    static bool IsAvailableIntersPage();
    static void ShowIntersPage(const std::string& scenes);
    static bool IsAvailableRewardVideo();
    static void ShowRewardVideo(const std::string& scenes);
    static void LoadInterstitialAD();
    static void LoadRewardedAD();
    static void LoadNative(double width, double height);
    static bool IsAvailableNative();
    static void ShowNative(double x, double y);
    static void HideNative();
    static void SetAdSoundEnable(bool isEnable);
    static void SetTopOnChannel(const std::string& channel);
    static void SetTopOnSupChannel(const std::string& channel);
    static void ShowOpenOrInstallAppDialog();
    static void AgreeGDPR(bool isAuthorization);
    static void AgreeCOPPA(bool state);

    // ---- what the phone tells, by the name of these methods
    void Callback(std::string message);
    void ImpressionCallback(std::string data);
    void AnalyticsCallback(std::string network);
    void ReyunAttributionCallback(std::string attribution);
    void RewardSecretKeyCallback(std::string secretKey);
    void GetIDCallback(std::string id);
    void weChatLogin(std::string msg);
    void LoginSucceeded(std::string userInfo);
    void LoginFailed(std::string res);
    void OnClickDeepLinkAct();

    // ---- what the game hears
    Event<> onInitAdsSucceed, onInitAdsFailed;
    Event<> onSplashRequest, onSplashLoaded, onSplashLoadedFailed, onSplashImpression;
    Event<> onBannerImpression, onBannerClick, onBannerLoadedFailed;
    Event<> onInterstitialRequest, onInterstitialLoaded, onInterstitialLoadedFailed, onInterstitialOpen,
        onInterstitialClose, onInterstitialClick;
    Event<> onRewardRequest, onRewardLoaded, onRewardLoadFialed, onRewardOpen, onRewardPlayError,
        onRewardClick;
    Event<> onRewardInterrupt;  // closed before its end
    Event<> onRewardComplete;   // watched to its end
    Event<> onNativeLoaded, onNativeLoadedFailed, onNativeClick, onNativeOpen, onNativeClose;
    Event<> onIntersPageLoaded, onIntersPageLoadedFailed, onIntersPageOpen, onIntersPageClose,
        onIntersPageClick;
    Event<std::string> onImpressionDataCallback;    // what an advert brought in, as JSON
    Event<std::string> onAnalyticsCallback;         // the network that brought the player
    Event<std::string> onReyunAttributionCallback;  // the same in detail, as JSON
    Event<std::string> onRewardSecretKeyCallback;
    Event<std::string> onGetAdvertismentID;

private:
    void OnCreate() override;
    static inline bool isInitAdsSucceed = false;
    static inline std::string
        AndroidAdsManager;  // the phone's name for its advert service; empty without one

    CALLS(Callback, ImpressionCallback, AnalyticsCallback, ReyunAttributionCallback, RewardSecretKeyCallback,
          GetIDCallback, weChatLogin, LoginSucceeded, LoginFailed, OnClickDeepLinkAct)
};

}  // namespace ZorvSDK
