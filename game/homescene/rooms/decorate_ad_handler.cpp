/*
 * Prepares the map's finger controller for the rooms at the start, and later passes the outcome of
 * a furniture video on to GetDecorateWindow.
 */
#include "game/homescene/rooms/decorate_ad_handler.h"

#include "game/core/board/scene_path.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/map/map_frame.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/platform/reports/tga_event.h"

void DecorateAdHandler::OnStart() {
    instance = this;
    FingerControllerInit();
}

void DecorateAdHandler::FingerControllerInit() {
    Game5FingerController& map = *fingerController;
    map.roomTaper = true;
    map.SetEnabled(true);
    // A lowest zoom of 1 replaces the controller's default of 0.6, so a pinch can enlarge the map
    // but not shrink it below its normal size.
    map.curZoomFactor = map.targetZoomScale = map.minScale = 1;
    map.maxScale = 2;
    // Pans divide the finger's way in pixels by this value to get map units.
    map.canvasScaler = canvas->scaleFactor();
}

void DecorateAdHandler::RewardVideoCompleted(RewardType rewardType) {
    if (rewardType != RewardType::Decorate) return;
    TGAEvent::TrackRewardVideoEvent("reward_show", "decorate");
    Log::Error("reward_show: decorate");
    GetDecorateWindow::instance->UnlockItem(UnlockWay::video, false);
    GetDecorateWindow::instance->Show(GetDecorateWindow::offerToUse);
}

void DecorateAdHandler::RewardVideoClosed(RewardType) {
    GetDecorateWindow::instance->unlockItem = nullptr;
    ScenePath::isPanelShowing = false;
}
