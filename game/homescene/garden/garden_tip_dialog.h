#pragma once
#include "game/core/widgets/panel_tip.h"

// One line that tells why the can won't water now. A new one replaces the one that shows.
class UIGardenTipDialog : public PanelTip {
public:
    void PlayTween(const std::string& key);
};
