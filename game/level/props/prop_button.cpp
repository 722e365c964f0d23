/*
 * Shows the stock of one prop and spends it at a tap, or waits for a video when it is empty.
 * PropButton itself gives nothing for a video; the seek and timer buttons each add their own
 * reward.
 */
#include "game/level/props/prop_button.h"

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"

using GameDataManager::PropType;

void PropButton::OnStart() {
    DisplayNum(0);
    GameDataManager::OnSeekPropertyNumChanged.Add(this, &PropButton::DisplayNum);
}

// The number that comes along is that of hints. A clock that showed it would neither spend nor offer a video.
void PropButton::DisplayNum(int) {
    ShowCount(GameDataManager::GetTotalPropertyNum(selfPropType), propNumText, propNumBgImage, videoTagImage);
}

void PropButton::OnPropButtonClick() {
    if (GameDataManager::GetTotalPropertyNum(selfPropType) <= 0) return AwaitVideo();
    AudioManager::PlayPropSound();
    GameDataManager::ExecuteUsePropSuccessEvent(selfPropType);
    // The event listened to is about hints, so the button redraws itself here to cover a spent
    // clock too.
    DisplayNum(0);
}

void PropButton::RewardVideoClosed(RewardType kind) {
    PropVideoButton::RewardVideoClosed(kind);
    VideoReward::LogMissedProp();
}

void SeekPropButton::Reward(RewardType kind) {
    if (kind == RewardType::Seek && selfPropType == PropType::Seek)
        VideoReward::GiveProp("prop", GetRewardPanel::Prop, PropType::Seek);
}

void TimerPropButton::Reward(RewardType kind) {
    // selfPropType starts as Seek, so this button gives its reward only once that field is set to
    // Timer.
    if (kind == RewardType::Timer && selfPropType == PropType::Timer)
        VideoReward::GiveProp("clock", GetRewardPanel::Clock, PropType::Timer);
}
