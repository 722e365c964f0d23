#pragma once
#include "engine/scene/component.h"

// A button with two faces, of which one shows.
class Game2AlternativeButton : public Component {
public:
    void SetState(int state);  // 0 the first, 1 the second, else neither

private:
    Ref<Node> firstChildGo, secondChildGo;  // unless set, its first two children
    FIELDS(firstChildGo, secondChildGo)
    CALLS(SetState)
};
