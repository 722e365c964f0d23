#pragma once
#include "game/level/props/prop_video_button.h"

// A video button outside the levels: hints, a snack for a traveller, or a turn of the lottery.
class PropertyBtn : public PropVideoButton {
public:
    static inline int foodItemID = 0;               // the snack whose video was asked for
    static inline void (*playLottery)() = nullptr;  // the next draw of the ball machine at home

    void OnSeekPropertyButtonClick();

private:
    void OnStart() override;
    void DisplaySeekPropertyNum(int num);
    void Reward(RewardType kind) override;

    Ref<Text> seekPropertyNumText;  // without it the video is on offer however many hints there are
    Ref<Node> seekPropertyNumBgImage, seekPropertyVideoTagImage;

    FIELDS_WITH(PropVideoButton, seekPropertyNumText, seekPropertyNumBgImage, seekPropertyVideoTagImage)
    CALLS(OnSeekPropertyButtonClick)
};
