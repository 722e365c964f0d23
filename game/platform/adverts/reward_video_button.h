#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/platform/adverts/reward_type.h"

class Button;
class Node;
class Text;

// Makes its button offer a video: a tap first spends a prop of that kind if the player has one, and else asks
// for a video on behalf of its handler. Switched off, it leaves the tap to the button's other listeners.
class RewardVideoButton : public Component {
public:
    Ref<Component> targetRewardVideoButtonHandle;  // an IRewardVideoButtonHandler
    RewardType adsRewardType = RewardType::Template;
    Ref<Text> rewardNum;      // how many of these props the player has
    Ref<Node> infinityImage;  // instead of the number
    int type = 0;             // 1: the home screen's find button knows the handler
    bool ShopClick = false;   // a video even for players who have scans

    void OnRewardVideoButtonClick();
    bool MustWait() const;  // a video now would cover a prop that the player has paid for
    virtual std::string GetRewardPoint() const;  // the placement, as analytics and the advert service name it

protected:
    virtual bool OwnsProp() const;  // then a tap spends it, and asks for no video
    virtual void OnAsked() {}       // a video is about to be asked for

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { GoOn(); }
    void SpendProp();
    void RealClick();
    void ShowReward();
    void GoOn();
    IRewardVideoButtonHandler* EndRequest();
    void Completed(RewardType kind);
    void Closed(RewardType kind);
    void NotAvailable();

    bool levelWaits = false;  // for the video's end

    FIELDS(targetRewardVideoButtonHandle, adsRewardType, rewardNum, infinityImage, type, ShopClick)
    CALLS(OnRewardVideoButtonClick)
};
