#pragma once
#include <string>
#include <vector>

#include "game/modes/find_items/variants/mission_rules.h"

// A mission that asks for a few of the picture's things, drawn by lot. What was found leaves the picture.
class DrawnTargetRules : public MissionRules {
public:
    using MissionRules::MissionRules;

    bool IsTarget(const std::string& layer) const override;
    void ShowFound(Ref<Node> element, bool) override { collectDisapear(element); }

protected:
    using Names = std::vector<std::string>;

    static Names AllLayers();  // the picture itself too: a lot that falls on it is lost

    Names targets;

private:
    static void collectDisapear(Ref<Node> element);
};
