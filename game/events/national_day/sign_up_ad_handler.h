#pragma once
#include "game/events/national_day/held_day.h"

// Hears how the video for a day of the sign-in calendar has ended.
class SignUpAdHandler : public Component, public IRewardVideoButtonHandler {
public:
    static inline Ref<SignUpAdHandler> instance;

    void setRewardItem(SignCell& cell) { curSignCell = HeldDay(cell); }

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override {}

private:
    void OnStart() override { instance = this; }

    HeldDay curSignCell;
};
