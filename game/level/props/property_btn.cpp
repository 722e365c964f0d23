/*
 * Keeps the hint counter in step with the stored number and gives out what a watched video earned.
 * OnStart draws the number once itself, then follows the change event. A tap rests the button only
 * when no hints are left.
 */
#include "game/level/props/property_btn.h"

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/platform/reports/tga_event.h"

void PropertyBtn::OnStart() {
    DisplaySeekPropertyNum(GameDataManager::GetTotalSeekPropertyNum());
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &PropertyBtn::DisplaySeekPropertyNum);
    node->SetActive(ScenePath::Instance->allAdsEnableState);
}

void PropertyBtn::DisplaySeekPropertyNum(int num) {
    if (seekPropertyNumText)
        ShowCount(num, seekPropertyNumText, seekPropertyNumBgImage, seekPropertyVideoTagImage);
}

void PropertyBtn::OnSeekPropertyButtonClick() {
    if (GameDataManager::GetTotalSeekPropertyNum() <= 0) AwaitVideo();
}

void PropertyBtn::Reward(RewardType kind) {
    if (kind == RewardType::food) {
        // With foodItemID 2 the panel gets icon 9 and kind Food + 2, so both ranges must follow
        // the same order.
        VideoReward::Give("food", GetRewardPanel::Prop, 1, 7 + foodItemID, GetRewardPanel::Food + foodItemID);
    } else if (kind == RewardType::lottery) {
        TGAEvent::TrackRewardVideoEvent("reward_show", "lottery");
        if (playLottery) playLottery();
    } else {
        PropVideoButton::Reward(kind);
    }
}
