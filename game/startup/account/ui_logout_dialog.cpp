#include "game/startup/account/ui_logout_dialog.h"

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/startup/account/login_controller.h"

void UILogoutDialog::Init(int type) {
    node->SetActive(true);
    if (type != 0 && type != 1) return;
    isDeleting = type == 1;
    titleText->SetText(isDeleting ? title2 : title1);
    contentText->SetText(isDeleting ? content2 : content1);
}

void UILogoutDialog::OnClickBtnOKCallback() {
    // An account to be deleted stays logged in until the service has done it: the player may have to try
    // again, and a last upload could bring it back.
    if (!isDeleting) LoginController::Instance->Logout();
    const Event<> confirmed = OnClickLogoutCallback;
    Close();
    confirmed.Raise();
}

void UILogoutDialog::OnClickBtnCancelCallback() { Close(); }

void UILogoutDialog::Close() {
    OnClickLogoutCallback.Clear();
    node->SetActive(false);
}
