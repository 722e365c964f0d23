#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Game5FingerController;
class MapFrame;

// Hands over the furniture that a video was watched for. When the map first shows, it also fits the map's
// gestures to the rooms.
class DecorateAdHandler : public Component, public IRewardVideoButtonHandler {
public:
    static inline Ref<DecorateAdHandler> instance;

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType rewardType) override;
    void FingerControllerInit();

private:
    void OnStart() override;

    Ref<Game5FingerController> fingerController;
    Ref<MapFrame> canvas;
    FIELDS(fingerController, canvas)
};
