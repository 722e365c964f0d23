#pragma once
#include "game/modes/find_items/variants/mission_rules.h"

// The picture lies on its side, or upside down.
class RotateRules : public MissionRules {
public:
    RotateRules() : MissionRules(GameType::RotateLevel) {}

    bool Prepare() override;

private:
    void RotateLevel();
};
