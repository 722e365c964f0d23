/*
 * Runs the panel for a lost timed level, with a restart and one video for a hint. Watching locks
 * the buttons until one of the handlers for the video's end frees them.
 */
#include "game/level/win/defeat_panel.h"

#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/platform/reports/tga_event.h"

void DefeatPanel::OnCreate() {
    if (Board().allAdsEnableState) return;
    tipText->SetActive(false);
    DropVideoOffer(restartButton);
}

void DefeatPanel::SetButtons(bool on) {
    LevelEndPanel::SetButtons(on);
    restartButton->SetInteractable(on);
}

void DefeatPanel::Report(const std::string& event) {
    const JigSawItemData& level = *Board().curItemData;
    TGAEvent::TrackCountDownDefeatPanelEvent(event, level.isLocalTemp, Board().templateName, level.sequence,
                                             0, 0);
}

void DefeatPanel::OnWatchVideoButtonClick() {
    SetButtons(false);
    Report("g1_timemode_fail_prop");
}

void DefeatPanel::RewardVideoCompleted(RewardType kind) {
    // Before the check of the kind, so no outcome leaves the panel locked.
    SetButtons(true);
    if (kind != RewardType::Defeat) return;
    // One hint per panel: the offer goes once it is used.
    DropVideoOffer(restartButton);
    VideoReward::Give("timemode_defeat", GetRewardPanel::TimemodeDefeat, 1, 0, GetRewardPanel::Hint);
}

void DefeatPanel::OnRestartButtonClick() {
    const auto level = FindItemsLevel();
    if (!level) return;
    // Reported before the restart, as Report reads the level from the board.
    Report("g1_timemode_fail_again");
    level->RestartLevel();
}
