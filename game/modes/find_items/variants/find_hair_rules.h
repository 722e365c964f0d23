#pragma once
#include "game/modes/find_items/variants/drawn_target_rules.h"

// Tufts of fur lie about, other ones each time, and only a few of them are wanted.
class FindHairRules : public DrawnTargetRules {
public:
    FindHairRules() : DrawnTargetRules(GameType::FindHair) {}

    bool Prepare() override;
    bool IsShown(const std::string& layer) const override;
    bool ForgivesSecondTap() const override { return false; }

private:
    static Names chooseShowItemsItems();

    Names shown;
};
