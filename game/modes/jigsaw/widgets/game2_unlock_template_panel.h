#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class ClipPlayer;

// Offers a locked jigsaw for a video, showing its card from the list. No rule of the game opens it so far.
class Game2UnlockTemplatePanel : public Component, public IRewardVideoHandler {
public:
    void SetProperty(const Node& listCell);
    void OnCloseButtonClick();
    void OnUnlockButtonClick();

    void RewardVideoFailed() override;
    void RewardVideoCompleted(RewardType type) override;
    void RewardVideoClosed(RewardType type) override;
    Ref<Node> CreatRewardVideoLogo() override;
    void CreatADSNotReadyDialog() override;

private:
    void ShowCopyOf(const Node& listCell);

    Ref<Button> unlockTemplateButton;
    Ref<Node> mask, middleAreaRT, bottomArea, textureBgRT, listItemCellParentRT;
    Ref<ClipPlayer> selfAnim;
    Ref<Node> videoLoadingGo;

    FIELDS(unlockTemplateButton, mask, middleAreaRT, bottomArea, textureBgRT, listItemCellParentRT, selfAnim)
    CALLS(OnCloseButtonClick, OnUnlockButtonClick)
};
