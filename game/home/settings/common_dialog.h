#pragma once
#include "engine/scene/component.h"

class ClipPlayer;

// A dialog whose scene says how it comes ("Open") and goes ("Close").
class CommonDialog : public Component {
public:
    void OnCloseButtonClick();

protected:
    void OnCreate() override;
    void OnStart() override;

    Ref<ClipPlayer> selfAnim;  // on the same node unless set
    FIELDS(selfAnim)
    CALLS(OnCloseButtonClick)
};

// A note that goes by itself.
class CommonTipsController : public Component {
    void OnStart() override;
};
