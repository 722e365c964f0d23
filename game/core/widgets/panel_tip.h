#pragma once
#include <string>

#include "engine/scene/component.h"

// A panel's own line of advice: it pops up, stays a moment and goes. Its node is switched off in between.
class PanelTip : public Component {
public:
    // A text, or the key of one. Dropped while another shows.
    void Show(const std::string& message);

private:
    Routine PlayShow();

    float startScaleSize = 0.4f, startCompletedScaleSize = 1, startScaleTime = 0.4f;
    float showTime = 1.3f, endScaleSize = 0.7f, endScaleTime = 0.4f;

    FIELDS(startScaleSize, startCompletedScaleSize, startScaleTime, showTime, endScaleSize, endScaleTime)
};
