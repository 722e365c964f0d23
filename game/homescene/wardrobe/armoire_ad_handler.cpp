/*
 * Runs a reward video for one wardrobe cell. ShowReward remembers the cell and a copy of its item,
 * asks for permissions, and then shows the ad with three callbacks into this object. Completion
 * pays out through Wardrobe::HandOver, while closing just clears the panel flag.
 */
#include "game/homescene/wardrobe/armoire_ad_handler.h"

#include "game/core/board/scene_path.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/homescene/wardrobe/wardrobe.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

void ArmoireAdHandler::ShowReward(Ref<ArmoireListItemCell> asking) {
    cell = asking;
    item = asking->Item();
    ADSStateManager::currentADSRewardType = RewardType::Armoire;
    TGAEvent::TrackRewardVideoEvent("reward_request", placement);
    AdjustLog::AndroidRewardReport();
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd(placement, {this, &ArmoireAdHandler::RewardVideoCompleted},
                                      {this, &ArmoireAdHandler::RewardVideoNotAvailable},
                                      RewardHandle(this, &ArmoireAdHandler::RewardVideoClosed));
    });
}

void ArmoireAdHandler::RewardVideoCompleted(RewardType rewardType) {
    // Other reward types are ignored, so a video started for something else hands over no outfit.
    if (rewardType != RewardType::Armoire) return;
    TGAEvent::TrackRewardVideoEvent("reward_show", placement);
    Log::Error("reward_show, fashion");
    Wardrobe::HandOver(item, cell, "ads");
}

void ArmoireAdHandler::RewardVideoClosed(RewardType) { Board().isPanelShowing = false; }
