#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

// The one place where the game asks for adverts, and where it is noted what they brought. It lives as long as
// the app.
class ADSStateManager : public Component {
public:
    static inline Ref<ADSStateManager> Instance;

    // What the next video is watched for; set before asking.
    static inline RewardType currentADSRewardType = RewardType::Template;
    static inline InterstitialType currentInterType = InterstitialType::EnterTemplate;
    static void SetCurrentADSRewardType(RewardType rewardType) { currentADSRewardType = rewardType; }
    static void SetCurrentInterstitialType(InterstitialType interType) { currentInterType = interType; }

    static inline Event<RewardType> RewardLoadedCallBack;
    static inline Event<RewardType> RewardedCompletedCallBack;
    static inline Event<RewardType> RewardedClosedCallBack;  // before its end
    static inline Event<InterstitialType> InterstitialClosedCallBack;
    static inline Event<> BannerShewCallBack;

    // One request at a time: its handlers replace those of the one before. Each ends in one call at most:
    // `success` for a video watched to its end, `closed` for one that wasn't, `fail` when none came or the
    // player gave up waiting.
    static void ShowRewardAd(const std::string& placement, RewardHandle success, Handler<> fail,
                             std::optional<RewardHandle> closed = {});
    // False when there is none to show; `closed` then isn't called.
    static bool ShowInterstitial(const std::string& placement, InterstitialHandle closed);
    static void LoadInterstitial() {}  // this phone loads them unasked
    static void ShowBanner(bool isTop);
    static void HideBanner();
    // A phone stops the app meanwhile, a computer doesn't: clocks that a player can lose by ask here.
    static bool IsAdvertOpen() { return Instance && Instance->isAdvertOpen; }

    // Every request goes through here first. Adverts on this phone need no permission, so it goes on at once.
    static void RequestPermissions(const std::function<void()>& goOn);
    // Where a phone that does ask gives its answer, and what waits for it.
    void PermissionRequestCallback(std::string str);
    void ReadPermissionRequestCallback(std::string str) { PermissionRequestCallback(std::move(str)); }
    std::function<void()> callback;

private:
    void OnCreate() override;
    void OnStart() override;
    void AdsStateMonitor();

    static void EndVideo(Event<RewardType>& outcome);
    void SetAdvertOpen(bool open);
    void OnBannerShown();
    void OnInterstitialOpen();
    void OnInterstitialClose();
    void OnRewardLoaded();
    void OnRewardOpen();
    void OnRewardComplete();
    void OnRewardInterrupt();
    void OnRewardPlayError();

    bool isAdvertOpen = false;

    CALLS(PermissionRequestCallback, ReadPermissionRequestCallback)
};
