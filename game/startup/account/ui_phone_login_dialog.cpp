/*
 * Opens the phone login dialog and subscribes its close handler to the login event, so that a
 * login made by other means closes it too.
 */
#include "game/startup/account/ui_phone_login_dialog.h"

#include "engine/scene/node.h"
#include "game/startup/account/login_controller.h"

void UIPhoneLoginDialog::Init() {
    node->SetActive(true);
    // However often Init runs, one subscription is left.
    LoginController::OnLoginCallback.Remove(this, &UIPhoneLoginDialog::OnClickBtnCloseCallback);
    LoginController::OnLoginCallback.Add(this, &UIPhoneLoginDialog::OnClickBtnCloseCallback);
}

void UIPhoneLoginDialog::OnClickBtnCloseCallback() {
    LoginController::OnLoginCallback.Remove(this, &UIPhoneLoginDialog::OnClickBtnCloseCallback);
    node->SetActive(false);
}

void UIPhoneLoginDialog::OnDestroy() {
    LoginController::OnLoginCallback.Remove(this, &UIPhoneLoginDialog::OnClickBtnCloseCallback);
}
