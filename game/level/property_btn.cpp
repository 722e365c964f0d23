/*
 * A hint button that shows only while adverts are enabled, and whose video can also bring food or
 * a lottery; other kinds go to the base.
 */
#include "game/level/property_btn.h"

#include "engine/scene/node.h"
#include "game/core/scene_path.h"
#include "game/level/get_reward_panel.h"
#include "game/level/video_reward.h"
#include "game/platform/tga_event.h"

void PropertyBtn::OnStart() {
    PropVideoButton::OnStart();
    node->SetActive(ScenePath::Instance->allAdsEnableState);
}

void PropertyBtn::Reward(RewardType kind) {
    if (kind == RewardType::food) {
        // The item shifts both picture and kind: item 1 has picture 8 and kind Food + 1.
        VideoReward::Give("food", GetRewardPanel::Prop, 1, 7 + foodItemID, GetRewardPanel::Food + foodItemID);
    } else if (kind == RewardType::lottery) {
        TGAEvent::TrackRewardVideoEvent("reward_show", "lottery");
        if (playLottery) playLottery();
    } else {
        PropVideoButton::Reward(kind);
    }
}
