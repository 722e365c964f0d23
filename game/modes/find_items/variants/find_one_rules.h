#pragma once
#include "game/modes/find_items/variants/circle_rules.h"

class PanelTip;

// A festival's level: one thing among many that look alike.
class FindOneRules : public CircleRules {
public:
    bool IsMeant() const override;
    bool Prepare() override;
    void OnBuilt() override;
    Routine PlayFind(Ref<Node> element) override;
    void ShowFound(Ref<Node> element, bool) override { ShowCircle(element, 0); }

private:
    Ref<PanelTip> wuyiTip;

    FIELDS_WITH(CircleRules, wuyiTip)
};
