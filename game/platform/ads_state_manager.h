#pragma once
#include <string>

#include "engine/core/event.h"
#include "engine/scene/component.h"
#include "game/platform/reward_type.h"

// The one place where the game asks for adverts. It lives as long as the app.
class ADSStateManager : public Component {
public:
    static inline Ref<ADSStateManager> Instance;

    // What the next video is watched for; set before asking.
    static inline RewardType currentADSRewardType = RewardType::Template;
    static inline InterstitialType currentInterType = InterstitialType::EnterTemplate;

    static inline Event<RewardType> RewardLoadedCallBack;
    static inline Event<RewardType> RewardedCompletedCallBack;
    static inline Event<RewardType> RewardedClosedCallBack;  // before its end
    static inline Event<InterstitialType> InterstitialClosedCallBack;
    static inline Event<> BannerShewCallBack;

    // One request at a time: its handlers replace those of the one before. `fail` runs when no video comes.
    static void ShowRewardAd(const std::string& placement, Handler<RewardType> success, Handler<> fail);
    // False when there is none to show; `closed` then isn't called.
    static bool ShowInterstitial(const std::string& placement, Handler<InterstitialType> closed);
    static void ShowBanner(bool isTop);
    static void HideBanner();

    void Callback(std::string message);  // from the device

private:
    void OnCreate() override;
    CALLS(Callback)
};
