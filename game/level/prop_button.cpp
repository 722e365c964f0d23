/*
 * Pays for a watched video, but only if its reward kind fits the prop of this button. Either prop
 * brings hints; only source and picture differ.
 */
#include "game/level/prop_button.h"

#include "game/level/get_reward_panel.h"
#include "game/level/panels.h"
#include "game/level/video_reward.h"

void PropButton::Reward(RewardType kind) {
    const bool timer = selfPropType == GameDataManager::PropType::Timer;
    if (kind != (timer ? RewardType::Timer : RewardType::Seek)) return;
    VideoReward::Give(timer ? "clock" : "prop", timer ? GetRewardPanel::Clock : GetRewardPanel::Prop,
                      VideoReward::HintsPerVideo(), static_cast<int>(selfPropType), GetRewardPanel::Hint);
}
