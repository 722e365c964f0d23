#pragma once
#include "engine/scene/scenes.h"

class UIGardenDialog;
class UIGardenTipDialog;

// Something in the garden that answers a touch: a coin, a flower, the sign, the bee, the watering can.
class BaseElements : public Component {
public:
    virtual void OpenUIDialog();  // it was tapped; unless it knows better, it shows its dialog
    virtual void OnCompletedADRewardCallback() {}
    virtual bool CheckCurrentState() { return false; }  // may it offer its reward now?

protected:
    void MakeWindows();  // the first time; they stay hidden

    Template uiDialogObj, uiTipsDialogObj;  // the second may be left out
    Ref<Node> parent;                       // of both
    FIELDS(uiDialogObj, uiTipsDialogObj, parent)

    Ref<UIGardenDialog> uIGardenDialog;
    Ref<UIGardenTipDialog> uIGardenTipDialog;
};
