#pragma once
#include "game/core/game_data_manager.h"
#include "game/level/prop_video_button.h"

// A prop of timed find-items levels: hints, or more time. A video brings hints in both cases.
class PropButton : public PropVideoButton {
    int Count() const override { return GameDataManager::GetTotalPropertyNum(selfPropType); }
    void Use() override { GameDataManager::ExecuteUsePropSuccessEvent(selfPropType); }
    void Reward(RewardType kind) override;

    GameDataManager::PropType selfPropType = GameDataManager::PropType::Seek;
    FIELDS_WITH(PropVideoButton, selfPropType)
};
