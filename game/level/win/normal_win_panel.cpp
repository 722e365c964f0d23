/*
 * Offers a video on the win panel that grants one hint and then restarts the level.
 */
#include "game/level/win/normal_win_panel.h"

#include "game/core/board/scene_path.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/panels.h"
#include "game/level/props/video_reward.h"

void NormalWinPanel::OnCreate() {
    if (!Board().allAdsEnableState) DropVideoOffer(nextLevelButton);
}

void NormalWinPanel::RewardVideoCompleted(RewardType kind) {
    SetButtons(true);
    if (kind != RewardType::NormalWin) return;
    VideoReward::Watched("normal_win");
    Panels::ShowGetRewardPanel(GetRewardPanel::NormalWin, 1, GameDataManager::PropType::Seek, [] {
        // Looked up when the panel calls back, as the level may be gone by then.
        if (const auto level = FindItemsLevel()) level->RestartLevel();
    });
}
