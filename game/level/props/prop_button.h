#pragma once
#include "game/core/progress/game_data_manager.h"
#include "game/level/props/prop_video_button.h"

// A prop of timed find-items levels: a tap spends one, or plays a video when there is none left.
class PropButton : public PropVideoButton {
public:
    void OnPropButtonClick();
    void RewardVideoClosed(RewardType kind) override;

protected:
    void Reward(RewardType) override {}

    GameDataManager::PropType selfPropType = GameDataManager::PropType::Seek;

private:
    void OnStart() override;
    void DisplayNum(int);

    Ref<Text> propNumText;
    Ref<Node> propNumBgImage, videoTagImage;

    FIELDS_WITH(PropVideoButton, selfPropType, propNumText, propNumBgImage, videoTagImage)
    CALLS(OnPropButtonClick)
};

class SeekPropButton : public PropButton {
    void Reward(RewardType kind) override;
};

// Its video brings hints too, in the picture of a clock.
class TimerPropButton : public PropButton {
    void Reward(RewardType kind) override;
};
