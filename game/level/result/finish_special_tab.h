#pragma once
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"
#include "game/platform/adverts/reward_type.h"

class RawImage;
class Text;

// The tab that slides out below a result: a question level that is still closed, and a video that opens it.
class FinishSpecialTab : public Component, public IRewardVideoButtonHandler {
public:
    static LevelPtr FirstLockedLevel();  // none when all question levels are open

    void OnSpecialClick();
    void OnNextSpecialClick();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override {}

private:
    void OnStart() override { Init(); }
    void Init();
    void GetItemData();

    Ref<RawImage> targetRawImage;
    Ref<Text> nameText;
    LevelPtr itemData;  // on offer

    FIELDS(targetRawImage, nameText)
    CALLS(OnSpecialClick, OnNextSpecialClick)
};
