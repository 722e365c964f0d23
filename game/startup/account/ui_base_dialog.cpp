/*
 * Shows a dialog and hides it again when its close handler runs, either from the dialog or through
 * LoginController::OnLoginCallback.
 */
#include "game/startup/account/ui_base_dialog.h"

#include "engine/scene/node.h"
#include "game/startup/account/login_controller.h"

void UIBaseDialog::Show() {
    // Removing first keeps a repeated Show from subscribing the dialog twice.
    LoginController::OnLoginCallback.Remove(this, &UIBaseDialog::OnClickBtnCloseCallback);
    LoginController::OnLoginCallback.Add(this, &UIBaseDialog::OnClickBtnCloseCallback);
    node->SetActive(true);
}

void UIBaseDialog::OnClickBtnCloseCallback() {
    LoginController::OnLoginCallback.Remove(this, &UIBaseDialog::OnClickBtnCloseCallback);
    node->SetActive(false);
}

void UIBaseDialog::OnDestroy() {
    // The event is static and outlives the dialog, so it must not keep a handler of a destroyed
    // one.
    LoginController::OnLoginCallback.Remove(this, &UIBaseDialog::OnClickBtnCloseCallback);
}
