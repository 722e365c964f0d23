#pragma once
#include "game/startup/account/ui_base_dialog.h"

// Login by phone number. The service doesn't offer it yet, so its button does nothing.
class UIPhoneLoginDialog : public UIBaseDialog {
public:
    void Init() { Show(); }
    void OnClickBtnLoginCallback() {}

    CALLS_WITH(UIBaseDialog, OnClickBtnLoginCallback)
};
