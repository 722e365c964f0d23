#pragma once
#include "engine/scene/component.h"

// What the account's dialogs share: they grow with a tablet's width.
class UIBaseDialog : public Component {
public:
    static float ScreenFactor();  // 1 on phones, more on wider screens

protected:
    void OnStart() override;

    Ref<Node> trans;  // what is scaled; none: nothing is

    FIELDS(trans)
};
