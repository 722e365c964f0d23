/*
 * Shows the player's number of hints on a button and keeps it current through an event of the game
 * data. A tap blocks the button, and the reward then opens a panel with the hints that a video
 * brings. The advert place is reported at the start and again after each reward.
 */
#include "game/story/clues/game9_find_prop_btn.h"

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/panels.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/clues/get_item_panel.h"

void Game9FindPropBtn::OnCreate() {
    PropVideoButton::OnCreate();
    node->Get<Button>()->onClick.Add(this, &Game9FindPropBtn::Rest);
    // The event tells of changes only, so the first number is fetched here.
    DisplaySeekPropertyNum(GameDataManager::GetTotalSeekPropertyNum());
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &Game9FindPropBtn::DisplaySeekPropertyNum);
}

void Game9FindPropBtn::OnStart() { TGAEvent::RewardADLocationEvent(GetItemPanel::videoPlace); }

// The event is static and outlives the button, so the handler must be taken off with the same
// object and method that were added.
void Game9FindPropBtn::OnDestroy() {
    GameDataManager::OnSeekPropertyNumChanged.Remove(this, &Game9FindPropBtn::DisplaySeekPropertyNum);
    TGAEvent::RewardADErrorCodeEvent(GetItemPanel::videoPlace, "505");
}

// Unlike the buttons that spend a prop, this one offers its video at any count.
void Game9FindPropBtn::DisplaySeekPropertyNum(int count) {
    constexpr float countSize = 45;
    // The text is optional here, and the jigsaw keeps the size that its scene gives it.
    if (findPropertyNumText && Board().curGameIndex != ListNumber::jigsaw)
        findPropertyNumText->SetFontSize(countSize);
    ShowCount(count, findPropertyNumText, findPropertyNumBgImage, findPropertyVideoTagImage);
    selfRewardVideoButton->SetEnabled(true);
}

void Game9FindPropBtn::Reward(RewardType) {
    Panels::ShowGetRewardPanel(GetRewardPanel::Prop, VideoReward::HintsPerVideo(), 0, GetRewardPanel::Hint);
    TGAEvent::RewardADLocationEvent(GetItemPanel::videoPlace);
}
