/*
 * Switches one button between spending a prop and offering a video, depending on Count. Derived
 * buttons replace Count, Use and Reward, while the drawing, the tap and the video's outcome are
 * handled here. A video that ends, however it ends, first frees the button and lets the level go
 * on; only then comes a reward.
 */
#include "game/level/prop_video_button.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/audio_manager.h"
#include "game/core/game_data_manager.h"
#include "game/level/get_reward_panel.h"
#include "game/level/video_reward.h"
#include "game/platform/reward_video_button.h"

void PropVideoButton::OnCreate() {
    selfButton = node->Get<Button>();
    selfRewardVideoButton = node->Get<RewardVideoButton>();
    // Used without a check, unlike selfButton, so the node must carry a RewardVideoButton.
    selfRewardVideoButton->targetRewardVideoButtonHandle = this;
}

void PropVideoButton::OnStart() {
    DisplayNum(0);
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &PropVideoButton::DisplayNum);
}

int PropVideoButton::Count() const { return GameDataManager::GetTotalSeekPropertyNum(); }

void PropVideoButton::DisplayNum(int) {
    // The number that comes with the event is dropped, since a derived button may count something
    // other than hints.
    const int num = Count();
    if (propNumText) {
        propNumText->SetText(num == GameDataManager::unlimitedProps ? "∞" : Format("{}", num));
        propNumText->node->SetActive(num > 0);
    }
    if (videoTagImage) videoTagImage->SetActive(num <= 0);
    selfRewardVideoButton->SetEnabled(num <= 0);
}

void PropVideoButton::SetInteractable(bool on) {
    if (selfButton) selfButton->SetInteractable(on);
}

void PropVideoButton::OnPropButtonClick() {
    if (Count() <= 0) return SetInteractable(false);  // until the video's end
    AudioManager::PlayPropSound();
    Use();
}

void PropVideoButton::RewardVideoNotAvailable() {
    // Closed and completed videos pass through here too, which undoes the block set by a tap at
    // zero.
    SetInteractable(true);
    VideoReward::LevelGoesOn();
}
void PropVideoButton::RewardVideoClosed(RewardType) {
    RewardVideoNotAvailable();
    Log::Write("获取道具失败");
}
void PropVideoButton::RewardVideoCompleted(RewardType kind) {
    RewardVideoNotAvailable();
    Reward(kind);
}

void PropVideoButton::Reward(RewardType kind) {
    if (kind == RewardType::Seek)
        VideoReward::Give("prop", GetRewardPanel::Prop, VideoReward::HintsPerVideo(), 0,
                          GetRewardPanel::Hint);
}
