#pragma once
#include <vector>

#include "engine/scene/component.h"

class CanvasGroup;

// Hides the price tags on the map that have come under a button or a counter, so that none peeps out.
class CoveredPrices : public Component {
private:
    void OnStart() override;
    void OnFrame() override;
    bool IsCovered(const Node& tag) const;

    Ref<Node> buttons;  // holds them
    std::vector<Ref<Node>> counters;
    FIELDS(buttons, counters)

    std::vector<Ref<Node>> covers;
    std::vector<Ref<CanvasGroup>> tags;
};
