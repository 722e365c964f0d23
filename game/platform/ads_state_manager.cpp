/*
 * Passes requests for adverts to the device by name and turns its messages back into events. A
 * show call stores the handler, and Callback raises the matching event when the device answers.
 */
#include "game/platform/ads_state_manager.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/platform/tga_event.h"

static constexpr const char* sdk = "ads";

void ADSStateManager::OnCreate() {
    // A second copy, as when its scene loads again, removes itself; the first stays with its
    // state.
    if (Instance) {
        node->Destroy();
        return;
    }
    Instance = this;
    node->SurviveScenes();
}

void ADSStateManager::ShowRewardAd(const std::string& placement, Handler<RewardType> success,
                                   Handler<> fail) {
    if (Device::Call(sdk, "hasRewardVideo") != "true") {
        Log::Write("激励广告没有准备好");
        TGAEvent::RewardADErrorCodeEvent(placement, "302");
        // The answer comes half a second later, after the caller has returned. The handler is
        // captured by value because the parameter is gone by then, and its owner may be too, hence
        // IsAlive.
        CallAfter(0.5f, [fail] {
            if (fail.IsAlive()) fail();
        });
        return;
    }
    Device::Call(sdk, "showRewardVideo", {placement});
    RewardedCompletedCallBack.Set(std::move(success));
    Log::Write("展示激励广告");
    TGAEvent::TrackRewardVideoEvent("reward_open", "1");
}

bool ADSStateManager::ShowInterstitial(const std::string& placement, Handler<InterstitialType> closed) {
    InterstitialClosedCallBack.Set(std::move(closed));
    if (Device::Call(sdk, "hasInterstitial") != "true") {
        TGAEvent::InterstitialADErrorCodeEvent(placement, "302");
        return false;
    }
    Device::Call(sdk, "showInterstitial", {placement});
    return true;
}

void ADSStateManager::ShowBanner(bool isTop) { Device::Call(sdk, "showBanner", {isTop ? "true" : "false"}); }
void ADSStateManager::HideBanner() { Device::Call(sdk, "hideBanner"); }

// An unknown message raises nothing. The events carry the type that is current when the answer
// comes, not a copy from the time of the request.
void ADSStateManager::Callback(std::string message) {
    if (message == "BANNER_IMPRESSION") BannerShewCallBack.Raise();
    if (message == "INTERSTITIAL_CLOSE") InterstitialClosedCallBack.Raise(currentInterType);
    if (message == "REWARD_LOADED") RewardLoadedCallBack.Raise(currentADSRewardType);
    if (message == "REWARD_COMPLETE") RewardedCompletedCallBack.Raise(currentADSRewardType);
    if (message == "REWARD_CLOSE") RewardedClosedCallBack.Raise(currentADSRewardType);
}
