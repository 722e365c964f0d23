/*
 * Turns a tap on the node's button into a spent prop or a request for a rewarded video, and tells
 * the button's handler how the video ended. A tap goes through MustWait and OwnsProp to SpendProp
 * or RealClick, and from there to ShowReward. Completed, Closed and NotAvailable all pass through
 * EndRequest, which lets the level's clock go on and then finds the handler. levelWaits records
 * that this button stopped the clock, so that it restarts only what it stopped itself.
 */
#include "game/platform/adverts/reward_video_button.h"

#include <utility>

#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/seams/level_in_play.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

// Seek and Finish also depend on the scene or on a waiting gift, so the answer can change between
// two calls. RealClick reports it and ShowReward works it out afresh for the request.
std::string RewardVideoButton::GetRewardPoint() const {
    switch (adsRewardType) {
        case RewardType::Seek:
            return Scenes::Active() == SceneName::story ? "storyitem" : "levelitem";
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
    // Added on enable and removed on disable, so that switching the button off and on doesn't make
    // one tap count twice.
    if (const auto button = node->Get<Button>())
        button->onClick.Add(this, &RewardVideoButton::OnRewardVideoButtonClick);
}
void RewardVideoButton::OnDisable() {
    if (const auto button = node->Get<Button>())
        button->onClick.Remove(this, &RewardVideoButton::OnRewardVideoButtonClick);
}

// The home screen's find button knows who rewards its players. Where it doesn't, a button keeps its own.
static Ref<Component> HandlerOfFindButton() {
    const auto home = HomeController::Instance;
    const auto button = home && home->findBtn ? home->findBtn->Get<RewardVideoButton>() : nullptr;
    return button ? button->targetRewardVideoButtonHandle : nullptr;
}

void RewardVideoButton::OnRewardVideoButtonClick() {
    Log::Write("reward video Btn CLick 1");
    // The handler found is kept in the field, so it still serves later taps when the home screen
    // can't name one.
    if (type == 1 && HandlerOfFindButton()) targetRewardVideoButtonHandle = HandlerOfFindButton();
    if (MustWait()) return AudioManager::PlayWrongSound();
    Log::Write("reward video Btn CLick 2");
    OwnsProp() ? SpendProp() : RealClick();
}

// Time that runs out doesn't wait.
bool RewardVideoButton::MustWait() const {
    // A player who owns the prop spends it instead of watching, so no video would cover the one in
    // use.
    if (adsRewardType == RewardType::addTime || adsRewardType == RewardType::Timer || OwnsProp())
        return false;
    return LevelInPlay::Instance && LevelInPlay::Instance->IsUsingProp();
}

bool RewardVideoButton::OwnsProp() const {
    using namespace GameDataManager;
    // ShopClick holds back scans only. SpendProp takes whatever is neither addTime nor light for a
    // scan, so an override that says true for another kind would spend a scan.
    return (adsRewardType == RewardType::Scan && !ShopClick && getScanBtnNum() > 0) ||
           (adsRewardType == RewardType::addTime && getClockCount() > 0) ||
           (adsRewardType == RewardType::light && getCandleCount() > 0);
}

void RewardVideoButton::SpendProp() {
    using namespace GameDataManager;
    LevelInPlay& level = *LevelInPlay::Instance;
    if (adsRewardType == RewardType::addTime) {
        level.addTime();
        // Clocks and candles are given the change, -1, while the scan setter further down is given
        // the new number: with 3 scans, 2.
        setClockCount(-1);
    } else if (adsRewardType == RewardType::light) {
        // The candle is charged only if HideDark succeeds. The cast makes both branches of the ?:
        // void.
        level.HideDark() ? void(setCandleCount(-1)) : AudioManager::PlayWrongSound();
    } else if (!level.ScanItemClick()) {
        AudioManager::PlayWrongSound();
    } else {
        // Counted for players with unlimited scans too; only their stock stays as it is.
        ScenePath::Instance->consumedScanPropNumPerTemplate++;
        if (const int count = getScanBtnNum(); count != unlimitedProps) setScanBtnNum(count - 1);
    }
}

void RewardVideoButton::RealClick() {
    Log::Write("reward video Btn CLick 3");
    TGAEvent::TrackRewardVideoEvent("reward_request", GetRewardPoint());
    // The request has been reported by now, but OnAsked and the video are skipped.
    if (adsRewardType == RewardType::food && !ScenePath::Instance->allAdsEnableState) return;
    OnAsked();
    AdjustLog::rewardReport();
    Log::Write("reward video Btn CLick 4");
    Log::Write("reward video Btn CLick 5");
    ShowReward();
    // Only now: a request that this one has replaced has just let the clock go on.
    if (Scenes::Active() != SceneName::findItems || !LevelInPlay::Instance) return;
    // The exchange stops the clock and tells whether it was running. If something else had stopped
    // it already, levelWaits stays false and the end of the video won't start it.
    if (std::exchange(LevelInPlay::Instance->countDown, false)) levelWaits = true;
}

void RewardVideoButton::ShowReward() {
    // Has to be set before the request, because ShowRewardAd reports this kind and the outcome is
    // raised with it.
    ADSStateManager::currentADSRewardType = adsRewardType;
    // Capturing the bare `this` holds because RequestPermissions calls the function before it
    // returns.
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd(GetRewardPoint(), {this, &RewardVideoButton::Completed},
                                      {this, &RewardVideoButton::NotAvailable},
                                      RewardHandle{this, &RewardVideoButton::Closed});
    });
}

// A scene file names the handler's node, whichever of its components is meant.
static IRewardVideoButtonHandler* HandlerOn(const Ref<Component>& target) {
    // The named component is tried first, then the others on its node in their order; the first
    // that implements the interface wins. A null target gives null.
    if (auto* handler = dynamic_cast<IRewardVideoButtonHandler*>(target.Get())) return handler;
    if (target)
        for (const auto& component : target->node->Components())
            if (auto* handler = dynamic_cast<IRewardVideoButtonHandler*>(component.get())) return handler;
    return nullptr;
}

// The level's clock stood still meanwhile.
void RewardVideoButton::GoOn() {
    // Clearing levelWaits makes a second call harmless. OnDestroy comes here too, so a button
    // destroyed during its video doesn't leave the level's clock standing.
    if (std::exchange(levelWaits, false) && LevelInPlay::Instance) LevelInPlay::Instance->countDown = true;
}
IRewardVideoButtonHandler* RewardVideoButton::EndRequest() {
    // The clock goes first, so a handler that stops it again has the last word.
    GoOn();
    // Looked up at the end and not when asking, so a target changed meanwhile is the one told.
    // With none, the outcome goes unheard.
    return HandlerOn(targetRewardVideoButtonHandle);
}
void RewardVideoButton::Completed(RewardType kind) {
    if (auto* handler = EndRequest()) handler->RewardVideoCompleted(kind);
}
void RewardVideoButton::Closed(RewardType kind) {
    if (auto* handler = EndRequest()) handler->RewardVideoClosed(kind);
}
void RewardVideoButton::NotAvailable() {
    if (auto* handler = EndRequest()) handler->RewardVideoNotAvailable();
}
