#pragma once
#include "game/core/widgets/sliding_panel.h"

// A sliding pop-up that tells the board that it is in front, for as long as it waits for an answer.
class PromptPanel : public SlidingPanel {
public:
    void OnClickCloseBtn() override;

protected:
    void OnEnable() override;
    void OnDestroy() override { LeaveFront(); }

private:
    void LeaveFront();

    bool inFront = false;  // by the time it is gone, another panel may be
};
