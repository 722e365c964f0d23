#pragma once
#include "engine/scene/scenes.h"
#include "game/characters/travel/panels/travel_countdown_panel.h"

// "They are on their way": the time until they are back, and what a trip may bring.
class TravelingPanel : public TravelCountdownPanel {
public:
    TravelingPanel() : TravelCountdownPanel({RewardType::DirectTravelBack, "travelback", 0.5f}) {}

    void Skip();
    void ShowTravelGuide();

private:
    void OnCreate() override { CreateRewardItems(); }
    void OnFrame() override { setCountDown(); }
    void CreateRewardItems();
    void setCountDown();
    void EndWait() override;
    void OnGone() override;

    Template rewardItemPrefeb;
    Ref<Node> rewardItemParent;
    FIELDS_WITH(TravelCountdownPanel, rewardItemPrefeb, rewardItemParent)
    CALLS_WITH(TravelCountdownPanel, Skip, ShowTravelGuide)
};
