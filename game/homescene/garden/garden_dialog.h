#pragma once
#include <functional>
#include <string>

#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class BackdropBlur;
class Text;

// The offer of the bee or of the watering can: free, or for a video.
class UIGardenDialog : public Component {
public:
    std::function<void()> completedAction;  // the reward is due; it hides the dialog
    std::function<void()> cancelAction;

    void Show();
    void Offer(RewardType kind, bool isFree);
    void ShowUsesLeft(int count);
    void RewardLocationMD(const std::string& position);

    void OnClickBtnAdCallback();
    void OnClickBtnCancelCallback();

private:
    void OnCreate() override;
    bool WantsVideo() const;
    std::string Placement() const;
    void OnCompletedCallback(RewardType);

    Ref<Node> root;
    Ref<BackdropBlur> background;
    Ref<Node> image;  // the sign of a video
    Ref<Text> descrption, countText;
    int windowType = 0;  // 1: the bee's
    float startScaleTime = 0.35f, startScaleSize = 0.6f, endScaleTime = 0.3f, endScaleSize = 0.4f;
    float startFadeTime = 0.1f, startFadeValue = 0.6f;
    FIELDS(root, background, image, descrption, countText, windowType, startScaleTime, startScaleSize,
           endScaleTime, endScaleSize, startFadeTime, startFadeValue)
    CALLS(OnClickBtnAdCallback, OnClickBtnCancelCallback)

    RewardType type = RewardType::NormalReward;
    bool isNeedSpecial = false;  // free
    std::string rewardPosition;
    bool isNeed505Error = false;  // the offer stands: neither taken nor turned down
};
