#pragma once
#include "engine/scene/component.h"

class BackdropBlur;

// A pop-up over a clue level: it grows out of the middle, and shrinks back there.
class CluePopup : public Component {
public:
    void Hide();

protected:
    void Open();
    virtual void OnOpened() {}
    virtual void OnClosed() {}

    bool isShowing = false, isHideing = false;  // it is on its way

private:
    Ref<BackdropBlur> blockMaskImg;
    Ref<Node> MoveParent;
    FIELDS(blockMaskImg, MoveParent)
    CALLS(Hide)
};
