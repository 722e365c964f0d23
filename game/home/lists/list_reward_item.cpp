/*
 * Runs a list row whose level can be opened by a video. SetItem binds a level, settles whether it
 * is open and draws the row. A tap starts an open level at once; for a locked one it only notes
 * the level in `asked`, and RewardVideoCompleted later unlocks and starts that one.
 */
#include "game/home/lists/list_reward_item.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/level_start.h"
#include "game/home/lists/template_star_displayer.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/level/props/video_reward.h"
#include "game/level/result/next_unlock_card.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"

void ListRewardItem::SetItem(const LevelPtr& data) {
    if (!data) return;
    itemData = data;
    unlockState = GameDataManager::GetTemplateUnlockState(data->name, false);
    // While allAdsEnableState is off, a locked level is opened as soon as it is shown, and that is
    // stored like an unlock by video.
    if (!unlockState && !Board().allAdsEnableState) {
        GameDataManager::SetTemplateUnlockState(data->name, true);
        unlockState = true;
    }
    ShowState();
    LevelThumbnail::LoadGameThumb(ListNumber::findItems, data->name, templateThumbnail, true, loadingPic);
    if (!unlockState) ReportOffer();
}

void ListRewardItem::ShowState() {
    // A locked level has no best time to show. Whenever this is empty, SpecialLevelText takes the
    // record's place.
    const std::string bestTime = unlockState ? Game1DataManager::IsShowRewardMinTime(itemData->name) : "";
    rewardVideoButton->SetEnabled(!unlockState);
    rewardVideoButton->targetRewardVideoButtonHandle = this;
    // The row is used again, so a tap on its former level may have left the button switched off.
    SetTappable(true);
    watchRewardTipGo->SetActive(!unlockState);
    watchRewardTipShow->SetActive(!unlockState);
    templateStarDisplayer->node->SetActive(unlockState);
    templateStarDisplayer->DisplayStarNum(Game1DataManager::GetTemplateMaxStarNum(itemData->name));
    BestRecord->SetActive(!bestTime.empty());
    BestRecordText->SetText(bestTime);
    SpecialLevelText->node->SetActive(bestTime.empty());
    SpecialLevelText->SetText(itemData->type == FindLevelType::question ? "谜语关卡" : "特别关卡");
    nameText->SetText(NextUnlockCard::NameOf(*itemData));
}

void ListRewardItem::SetTappable(bool on) { rewardVideoButton->node->Get<Button>()->SetInteractable(on); }

// On a locked row the same tap asks for the video.
void ListRewardItem::OnClickAreaButtonClick() {
    // Cleared before anything can leave the screen, so that OnDisable doesn't report a tapped
    // offer as passed by.
    isLocation = false;
    HomeController::SaveCountDownTimeWithView();
    if (const auto list = node->GetInParents<GalleryList>()) list->SaveScrollPostions();
    // Blocks a second tap until a video callback or the next SetItem allows it again.
    SetTappable(false);
    asked = itemData;
    LevelEntry::Enter(asked, LevelEntry::Occasion::List);
    if (unlockState) LevelStart::StartGame(HomePage::findItems, asked);
}

void ListRewardItem::RewardVideoCompleted(RewardType rewardType) {
    // `asked` is null until the first tap, and other kinds of reward open nothing.
    if (rewardType != RewardType::NormalReward || !asked) return;
    VideoReward::Watched("template");
    TGAEvent::TrackSpecialRewardGetEvent("special_level_get", Position());
    SetTappable(true);
    GameDataManager::SetTemplateUnlockState(asked->name, true);
    LevelStart::StartGame(HomePage::findItems, asked);
}

// ---- analytics: a video was offered, and perhaps passed by

void ListRewardItem::ReportOffer() {
    TGAEvent::RewardADLocationEvent("levelunlock");
    isLocation = true;
}

void ListRewardItem::OnDisable() {
    // Taking the flag and clearing it together lets one offer be reported once, however often the
    // row is disabled.
    if (std::exchange(isLocation, false)) TGAEvent::RewardADErrorCodeEvent("levelunlock", "505");
}
