#pragma once
#include "engine/scene/component.h"

// What the account's dialogs share: once a login is complete, nothing is left to ask.
class UIBaseDialog : public Component {
public:
    void OnClickBtnCloseCallback();

    CALLS(OnClickBtnCloseCallback)

protected:
    void Show();
    void OnDestroy() override;
};
