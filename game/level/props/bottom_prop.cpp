/*
 * Enables the video button when the hints run out, and otherwise passes a tap on to the running
 * level.
 */
#include "game/level/props/bottom_prop.h"

#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"

static int Hints() { return GameDataManager::GetTotalPropertyNum(GameDataManager::PropType::Seek); }

void BottomProp::OnStart() {
    // The event only tells of changes, so the first state is set by hand.
    OfferVideoAtNone(Hints());
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &BottomProp::OfferVideoAtNone);
}

void BottomProp::OfferVideoAtNone(int num) { selfRewardVideoButton->SetEnabled(num <= 0); }

void BottomProp::OnSeekPropertyButtonClick() {
    if (Hints() <= 0) return;
    AudioManager::PlayPropSound();
    // No hint is taken off here; the level just learns of the tap.
    LevelInPlay::Instance->OnClickFindTool();
}

void BottomProp::RewardVideoClosed(RewardType) { VideoReward::LogMissedProp(); }
