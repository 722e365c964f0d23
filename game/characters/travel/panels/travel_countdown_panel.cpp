/*
 * Runs the common course of a countdown pop-up. Show drops it in and reports the video as offered,
 * Hide takes it out once, and SkipForVideo ends the wait after a video, or at once when adverts
 * are off. What ending the wait means, and what becomes of the node, is up to EndWait and OnGone.
 */
#include "game/characters/travel/panels/travel_countdown_panel.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/widgets/drop_in.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

void TravelCountdownPanel::Show() {
    isLeaving = false;
    node->SetActive(true);
    node->SetAsLastSibling();
    DropIn::Enter(moveParent, backdrop, kind.enterSeconds);
    TGAEvent::RewardADLocationEvent(kind.position);
    isLocation = true;
}

void TravelCountdownPanel::Hide() {
    // The flag is set as it is tested, so a second call starts no second exit or report.
    if (std::exchange(isLeaving, true)) return;
    DropIn::Leave(moveParent, [this] { OnGone(); });
    if (std::exchange(isLocation, false)) TGAEvent::RewardADErrorCodeEvent(kind.position, "505");
}

void TravelCountdownPanel::SkipForVideo() {
    // Cleared first, or the next Hide would report the video as passed over.
    isLocation = false;
    if (!Board().allAdsEnableState) return EndWait();
    ADSStateManager::currentADSRewardType = kind.video;
    TGAEvent::TrackRewardVideoEvent("reward_request", RewardTypeName(kind.video));
    AdjustLog::rewardReport();
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd(kind.position, {this, &TravelCountdownPanel::RewardVideoCompleted},
                                      {this, &TravelCountdownPanel::RewardVideoNotAvailable});
    });
}

void TravelCountdownPanel::RewardVideoCompleted(RewardType rewardType) {
    if (rewardType != kind.video) return;
    TGAEvent::TrackRewardVideoEvent("reward_show", "travel");
    EndWait();
}
