#pragma once
#include "game/characters/travel/panels/travel_countdown_panel.h"

// "The friends are resting": the time until the next trip. When it is up, the preparation screen opens.
class TravelNotReadyPanel : public TravelCountdownPanel {
public:
    TravelNotReadyPanel() : TravelCountdownPanel({RewardType::DirectTravel, "travelcd", 0.3f}) {}

    void DirectTravel();

private:
    void OnFrame() override;
    void setCountDown(const std::string& time, float seconds);
    void EndWait() override;
    void OnGone() override;

    float leftSecond = 0;  // as last shown
    CALLS_WITH(TravelCountdownPanel, DirectTravel)
};
