#include "game/startup/ui_logout_dialog.h"

#include <algorithm>

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/startup/login_controller.h"

namespace {

struct Words {
    const char* title;
    const char* content;
};
constexpr Words kWords[] = {
    {"退出登录", "退出登录后将不会保存你的游戏进度，确认退出登录吗？"},
    {"注销账号", "注销用户后将删除您所有的记录和个人信息！是否注销账号？"},
};

}  // namespace

void UILogoutDialog::OnStart() { rect->SetScale(std::clamp(ScreenFactor(), 0.f, 1.f)); }

void UILogoutDialog::Init(int type) {
    node->SetActive(true);
    if (type != 0 && type != 1) return;
    isDeleting = type == 1;
    titleText->SetText(kWords[type].title);
    contentText->SetText(kWords[type].content);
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
