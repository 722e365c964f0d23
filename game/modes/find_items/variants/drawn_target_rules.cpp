/*
 * Answers from the drawn list whether a layer is wanted, and takes found things out of the picture
 * by switching their nodes off. Derived rules fill targets in Prepare.
 */
#include "game/modes/find_items/variants/drawn_target_rules.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "game/modes/find_items/load_level_json.h"

bool DrawnTargetRules::IsTarget(const std::string& layer) const {
    return std::ranges::count(targets, layer) > 0;
}

DrawnTargetRules::Names DrawnTargetRules::AllLayers() {
    Names names;
    for (const auto& [name, rect] : LoadLevelJson::levelData) names.push_back(name);
    return names;
}

void DrawnTargetRules::collectDisapear(Ref<Node> element) { element->SetActive(false); }
