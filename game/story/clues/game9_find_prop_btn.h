#pragma once
#include "game/level/props/prop_video_button.h"

// How many hints the player has; a tap offers a video for one more.
class Game9FindPropBtn : public PropVideoButton {
public:
    void DisplaySeekPropertyNum(int count);

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void Reward(RewardType) override;
    void Rest() { SetInteractable(false); }

    Ref<Text> findPropertyNumText;
    Ref<Node> findPropertyNumBgImage, findPropertyVideoTagImage;
    FIELDS_WITH(PropVideoButton, findPropertyNumText, findPropertyNumBgImage, findPropertyVideoTagImage)
};
