#pragma once
#include "engine/scene/component.h"

// A notice that drops in from above and stays, whatever scene comes next, until the player has read it.
class WarningPanel : public Component {
public:
    void ShowPanel();
    void HidePanel();

private:
    void OnStart() override;

    Ref<Node> movePanel;
    FIELDS(movePanel)
    CALLS(ShowPanel, HidePanel)
};
