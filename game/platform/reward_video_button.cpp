/*
 * Runs a button that offers a reward for watching a video. A click first tries to spend a prop
 * that the player already owns, and only if that fails asks ADSStateManager for an advert. The
 * outcome comes back through Completed, Closed or NotAvailable, which pass it to the handler found
 * on the target component. The click is bound while the component is enabled, and the advert
 * callbacks are removed when it is destroyed.
 */
#include "game/platform/reward_video_button.h"

#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/game_data_manager.h"
#include "game/core/level_in_play.h"
#include "game/core/scene_path.h"
#include "game/platform/ads_state_manager.h"
#include "game/platform/tga_event.h"

std::string RewardVideoButton::GetRewardPoint() const {
    switch (adsRewardType) {
        case RewardType::Seek:
            // The same prop is reported as a story item in GameScene4 and as a level item in any
            // other scene.
            return Scenes::Active() == "GameScene4" ? "storyitem" : "levelitem";
        case RewardType::Finish:
            return ScenePath::PanelGiftBlocking ? "earlygift" : "levelend";
        case RewardType::BannerReward:
        case RewardType::NormalReward:
            return "levelunlock";
        case RewardType::ShopSeek:
            return "shop";
        case RewardType::DynamicReward:
            return "levelpao";
        case RewardType::Scan:
            return "levelitem";
        case RewardType::addTime:
            return "addTime";
        case RewardType::light:
            return "light";
        case RewardType::lottery:
            return "lottery";
        case RewardType::food:
            return "travelitem";
        default:
            return "";
    }
}

void RewardVideoButton::OnEnable() {
    if (const auto button = node->Get<Button>())
        button->onClick.Add(this, &RewardVideoButton::OnRewardVideoButtonClick);
}
void RewardVideoButton::OnDisable() {
    if (const auto button = node->Get<Button>())
        button->onClick.Remove(this, &RewardVideoButton::OnRewardVideoButtonClick);
}
void RewardVideoButton::OnDestroy() {
    // These callbacks belong to ADSStateManager and carry a pointer to this component, so they
    // must not outlast it.
    ADSStateManager::RewardedCompletedCallBack.Remove(this, &RewardVideoButton::Completed);
    ADSStateManager::RewardedClosedCallBack.Remove(this, &RewardVideoButton::Closed);
}

IRewardVideoButtonHandler* RewardVideoButton::Handler() const {
    // Gives null if there is no target or it does not implement the interface. The three callbacks
    // below test for that and then do nothing.
    return dynamic_cast<IRewardVideoButtonHandler*>(targetRewardVideoButtonHandle.Get());
}

void RewardVideoButton::OnRewardVideoButtonClick() {
    // In GameScene2 a click is ignored while a prop is in use, so it neither spends another nor
    // opens a video.
    if (LevelInPlay::Instance && Scenes::Active() == "GameScene2" && LevelInPlay::Instance->IsUsingProp())
        return;
    if (!SpendOwnProp()) RealClick();
}

bool RewardVideoButton::SpendOwnProp() {
    using namespace GameDataManager;
    // With ShopClick set, an owned scan is not spent and the click goes on to the video.
    if (adsRewardType == RewardType::Scan && !ShopClick && getScanBtnNum() > 0) {
        LevelInPlay::Instance->ScanItemClick();
        ScenePath::Instance->consumedScanPropNumPerTemplate++;
        // Read again after the scan has been used. A count of 3 becomes 2, but one equal to
        // unlimitedProps is left alone.
        if (const int count = getScanBtnNum(); count != unlimitedProps) setScanBtnNum(count - 1);
        return true;
    }
    if (adsRewardType == RewardType::addTime && getClockCount() > 0) {
        LevelInPlay::Instance->addTime();
        // The result decides the click: false would let OnRewardVideoButtonClick go on to the
        // video.
        return setClockCount(-1);
    }
    if (adsRewardType == RewardType::light && getCandleCount() > 0) {
        LevelInPlay::Instance->HideDark();
        return setCandleCount(-1);
    }
    return false;
}

void RewardVideoButton::RealClick() {
    TGAEvent::TrackRewardVideoEvent("reward_request", GetRewardPoint());
    // Stops the level's countdown for the request. The callbacks below do not start it again; they
    // only inform the handler.
    if (LevelInPlay::Instance) LevelInPlay::Instance->countDown = false;
    ADSStateManager::currentADSRewardType = adsRewardType;
    // Set before the advert is asked for, so that the callback is in place when the video closes.
    ADSStateManager::RewardedClosedCallBack.Set(this, &RewardVideoButton::Closed);
    ADSStateManager::ShowRewardAd(GetRewardPoint(), {this, &RewardVideoButton::Completed},
                                  {this, &RewardVideoButton::NotAvailable});
}

void RewardVideoButton::Completed(RewardType kind) {
    if (auto* handler = Handler()) handler->RewardVideoCompleted(kind);
}
void RewardVideoButton::Closed(RewardType kind) {
    if (auto* handler = Handler()) handler->RewardVideoClosed(kind);
}
void RewardVideoButton::NotAvailable() {
    if (auto* handler = Handler()) handler->RewardVideoNotAvailable();
}
