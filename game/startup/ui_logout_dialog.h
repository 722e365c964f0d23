#pragma once
#include "game/startup/ui_base_dialog.h"

class Text;

// "Really?", before the player logs out or deletes the account.
class UILogoutDialog : public UIBaseDialog {
public:
    Event<> OnClickLogoutCallback;  // the player said yes; forgotten after each answer

    void Init(int type);  // 0 logging out, 1 deleting the account

    void OnClickBtnOKCallback();
    void OnClickBtnCancelCallback();

    CALLS(Init, OnClickBtnOKCallback, OnClickBtnCancelCallback)

private:
    void OnStart() override;
    void Close();

    Ref<Node> rect;  // the panel
    Ref<Text> titleText, contentText;
    bool isDeleting = false;

    FIELDS_WITH(UIBaseDialog, rect, titleText, contentText)
};
