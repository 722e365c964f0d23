#pragma once
#include <vector>

#include "engine/scene/component.h"

// On the first node of a scene that is prepared behind another one: what it opens with. Those pictures reach
// the graphics card before the scene shows, so that the player needn't wait for them then.
class FirstView : public Component {
public:
    static void Prepare();  // for the prepared scene, if it has one

private:
    std::vector<Ref<Node>> pages;
    FIELDS(pages)
};
