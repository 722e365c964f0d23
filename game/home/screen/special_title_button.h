#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class HomeTabs;

// The switch above the find-items list, between the usual levels and those with questions.
class SpecialTitleButton : public Component {
public:
    void OnGame1BtnClick(int index);  // 0 the usual levels, 1 the questions
    void Light(bool special);

private:
    std::vector<Ref<Node>> btnArray;  // usual, special
    Sprite hightLight, darkLight;
    Ref<HomeTabs> tabs;
    FIELDS(btnArray, hightLight, darkLight, tabs)
    CALLS(OnGame1BtnClick)
};
