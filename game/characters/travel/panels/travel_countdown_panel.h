#pragma once
#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class BackdropBlur;
class Text;

// A pop-up that counts down one of travel's two waits, and offers a video that ends it.
class TravelCountdownPanel : public Component, public IRewardVideoButtonHandler {
public:
    void Show();
    void Hide();  // once, however often it is asked

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType rewardType) override;
    void RewardVideoClosed(RewardType) override {}

protected:
    struct Kind {
        RewardType video;
        const char* position;  // as analytics and the advert service name it
        float enterSeconds;
    };
    explicit TravelCountdownPanel(Kind kind) : kind(kind) {}

    void SkipForVideo();  // at once for a player who has no adverts
    virtual void EndWait() = 0;
    virtual void OnGone() = 0;

    Ref<Node> moveParent;
    Ref<BackdropBlur> backdrop;
    Ref<Text> countDown;
    FIELDS(moveParent, backdrop, countDown)
    CALLS(Hide)

    bool isLeaving = false;

private:
    const Kind kind;
    bool isLocation = false;  // the video has been reported as offered, and not been asked for
};
