#pragma once
#include <vector>

#include "engine/scene/component.h"

// The stars that a level in a row of its own has won.
class TemplateStarDisplayer : public Component {
public:
    void DisplayStarNum(int starNum);  // more than three count as three

private:
    std::vector<Ref<Node>> allMaskStarList;
    FIELDS(allMaskStarList)
};
