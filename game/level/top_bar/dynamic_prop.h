#pragma once
#include "engine/scene/component.h"
#include "engine/scene/routine.h"
#include "game/platform/adverts/reward_type.h"

class CanvasGroup;
class Image;
class Text;

// A bubble that drops into a level and offers hints for a video, for a few seconds. Who lets it fly away
// finds more in the next one.
class DynamicProp : public Component, public IRewardVideoButtonHandler {
public:
    void OnDynamicPropClick();
    void StartCountDown() { countDownState = true; }
    void PauseCountDown() { countDownEnable = false; }

    void RewardVideoNotAvailable() override { Leave(2); }
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType kind) override;

private:
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    Routine Appear();
    Routine Disappear();
    void Leave(int nextWorth);

    Ref<Image> countDownFillImage;
    Ref<Text> worthNumText;
    int worth = 1;       // hints, as it says
    float lifeTime = 4;  // seconds
    float lifeTimer = 0;
    Ref<CanvasGroup> selfCanvasGroup;
    bool _isClickRewardVideoButton = false;
    bool countDownEnable = true;
    bool countDownState = false;  // it has come to rest, the time runs

    FIELDS(countDownFillImage, worthNumText, lifeTime)
    CALLS(OnDynamicPropClick)
};
