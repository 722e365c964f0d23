/*
 * Offers the first question level that is still locked and opens it in return for a video. Init
 * looks the level up and fills the tab, or the tab hides itself if none is locked. A tap asks for
 * permissions, then for the ad, and the completed callback stores the unlock and starts the level.
 */
#include "game/level/result/finish_special_tab.h"

#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/level/props/video_reward.h"
#include "game/level/result/next_unlock_card.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

LevelPtr FinishSpecialTab::FirstLockedLevel() {
    return MyDataSourceMgr::FirstLocked(MyDataSourceMgr::game1QuestionList);
}

void FinishSpecialTab::GetItemData() {
    itemData = FirstLockedLevel();
    if (!itemData) node->SetActive(false);
}

void FinishSpecialTab::Init() {
    GetItemData();
    if (!itemData) return;
    nameText->SetText(NextUnlockCard::NameOf(*itemData));
    LevelThumbnail::LoadGameThumb(ListNumber::findItems, itemData->name, targetRawImage, true, nullptr,
                                  LevelThumbnail::Size::Small);
}

void FinishSpecialTab::OnSpecialClick() {
    TGAEvent::TrackCommonEvent("special_level_finishclick");
    OnNextSpecialClick();
}

void FinishSpecialTab::OnNextSpecialClick() {
    ADSStateManager::currentADSRewardType = RewardType::Special;
    TGAEvent::TrackRewardVideoEvent("reward_request", "update");
    AdjustLog::rewardReport();
    TGAEvent::TrackSlotNums("ads", "lottery_num");
    // The ad is requested from inside the permission callback, so it can't start before that has
    // run.
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd("levelunlock", {this, &FinishSpecialTab::RewardVideoCompleted},
                                      {this, &FinishSpecialTab::RewardVideoNotAvailable});
    });
}

// The wait for the next new picture isn't saved here: it goes by the clock, and was saved on leaving home.
void FinishSpecialTab::RewardVideoCompleted(RewardType) {
    VideoReward::Watched("update");
    TGAEvent::TrackSpecialRewardGetEvent("special_level_get", "finish");
    Log::Error("special_level_get - finish");
    // Nothing was on offer if the lookup in Init came back empty, so it is tried once more. If it
    // fails again, no level is opened.
    if (!itemData) GetItemData();
    if (!itemData) return;
    HomeController::ResetCountDown1();
    // The unlock is stored before the level starts, so the level is already open when navigation
    // gets it.
    GameDataManager::SetTemplateUnlockState(itemData->name, true);
    ScenePath::isPanelShowing = false;
    LevelNavigation::PlayQuestionLevel(itemData);
}
