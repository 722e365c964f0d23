#pragma once
#include "engine/scene/component.h"

class Button;
class LevelInPlay;
class RewardVideoButton;

// What the small panels for a won and a lost level share: the way home, and a video that some of them offer.
class LevelEndPanel : public Component {
public:
    void OnCloseButtonClick();
    virtual void OnWatchVideoButtonClick() { SetButtons(false); }  // until the video's end, whatever that is

protected:
    void OnStart() override;
    virtual void SetButtons(bool on);
    void DropVideoOffer(Ref<Button> mainButton);  // which moves up into its place

    static Ref<LevelInPlay> FindItemsLevel();  // none in another mode

    Ref<RewardVideoButton> rewardVideoButton;  // may be missing

private:
    Ref<Button> closeButton;

    FIELDS(closeButton, rewardVideoButton)
    CALLS(OnCloseButtonClick, OnWatchVideoButtonClick)
};
