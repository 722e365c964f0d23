/*
 * Lets the player open a story level by watching a video. A click plays the sound and runs
 * ShowReward, which notes the reward type, reports the request and starts the advert from the
 * permission callback; RewardVideoCompleted then stores the unlocked state and tells the card. The
 * cell above the button supplies the level for these steps.
 */
#include "game/home/chapters/story_unlock_ad_button.h"

#include "engine/draw/graphic.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/widgets/drop_in.h"
#include "game/home/chapters/content_list_item_cell.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

static void Report(const char* step) { TGAEvent::TrackRewardVideoEvent(step, "story_unlock"); }

// The button must lie below a ContentListItemCell in the node tree; the cell is looked up on first
// use and kept.
ContentListItemCell& StoryUnlockADButton::Cell() {
    if (!itemCell) itemCell = node->GetInParents<ContentListItemCell>();
    return *itemCell;
}

void StoryUnlockADButton::ShowReward() {
    ADSStateManager::currentADSRewardType = RewardType::Story;
    Report("reward_request");
    TGAEvent::TrackAdStoryUnlockEvent("story_unlock", Cell().itemData->name);
    AdjustLog::rewardReport();
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd("storyunlock", {this, &StoryUnlockADButton::RewardVideoCompleted},
                                      {this, &StoryUnlockADButton::RewardVideoNotAvailable});
    });
}

void StoryUnlockADButton::RewardVideoCompleted(RewardType rewardType) {
    // A completion for another kind of reward unlocks nothing here.
    if (rewardType != RewardType::Story) return;
    Report("reward_show");
    Report("reward_show2");
    // Stored first, so the new state is already there when OnVideoCompleted runs.
    LevelNavigation::SetAdStoryState(Cell().chapterItemData->sortStage, Cell().itemData->level);
    Report("reward_show3");
    Report("reward_show4");
    Cell().OnVideoCompleted();
}

void StoryUnlockADButton::Show() {
    node->SetActive(true);
    DropIn::Enter(moveParent, node->Get<Graphic>(), 0.3f);
}

void StoryUnlockADButton::HideMoveComplete() { node->SetActive(false); }

// Press and exit go on to the card's button; the click stays here and leads to the advert.
void StoryUnlockADButton::OnTouchDown(const Pointer& pointer) {
    Cell().node->Get<Button>()->OnTouchDown(pointer);
}
void StoryUnlockADButton::OnTouchExit(const Pointer& pointer) {
    Cell().node->Get<Button>()->OnTouchExit(pointer);
}

void StoryUnlockADButton::OnClick(const Pointer&) {
    AudioManager::PlayBtnSound();
    OnADSlotClick();
}
