#pragma once
#include "engine/scene/component.h"

// What the account's dialogs share: they fit screens of other proportions than 9:16.
class UIBaseDialog : public Component {
public:
    static float ScreenFactor();  // 1 at 9:16, less on longer screens, more on tablets

protected:
    void OnStart() override;

    Ref<Node> trans;  // what is scaled; none: nothing is

    FIELDS(trans)
};
