#pragma once
#include "game/core/widgets/sliding_panel.h"

class Graphic;

// A pop-up that tells why something is still locked, and offers the way to open it. It lies in the home
// screen, switched off until it is needed. Its template is a Kit/SlidingPopup.
class SlideInTip : public SlidingPanel {
public:
    void Open();      // also while it is still leaving
    void PlayHide();  // from now on its buttons do nothing
    void RealHide();
    void GoPlayGame1Click();  // off to win stars

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnSlidOut() override {}
    virtual void SetHideState() { RealHide(); }
    void Freeze();  // it stays, but its buttons do nothing more
    void HideBackground();

    bool fadesInLate = false;  // after delayTime

    FIELDS_WITH(SlidingPanel, fadesInLate)
    CALLS(PlayHide, GoPlayGame1Click)

private:
    Ref<Graphic> Background() const;
};
