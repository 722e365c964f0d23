#pragma once
#include <vector>

#include "engine/core/geometry.h"
#include "game/modes/find_items/variants/drawn_target_rules.h"

// After each find all things swap their places.
class ChangePosRules : public DrawnTargetRules {
public:
    ChangePosRules() : DrawnTargetRules(GameType::ChangePos) {}

    bool Prepare() override;
    void OnBuilt() override;
    void OnArrived() override;
    bool IsAtRest() const override;

private:
    Routine ChangeObjPos();

    std::vector<Ref<Node>> allObjRect;
    std::vector<Vec2> allObjPos;  // where each of them is, or is going
    int shuffles = 0;             // still under way
};
