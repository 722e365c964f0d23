/*
 * Lays out the consent line, holds the player's tick and passes the chosen way of login on to
 * LoginController. Init sets the dialog up afresh, so a tick given earlier doesn't count for the
 * next login. The WeChat, QQ, DouYin and Apple handlers go through HasAgreed first. The phone
 * dialog is a separate object, made on demand and destroyed along with this one.
 */
#include "game/startup/account/ui_login_dialog.h"

#include <utility>

#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/phone/phone.h"
#include "game/core/seams/home_controller.h"
#include "game/platform/rules/common_data.h"
#include "game/startup/account/login_controller.h"
#include "game/startup/account/ui_phone_login_dialog.h"

void UILoginDialog::Init() {
    Show();
    SetPos();
    isAgree = false;
    ShowTick();
}

// The words stand one behind the other, however wide the font makes them, and the links lie over theirs.
void UILoginDialog::SetPos() {
    const std::pair<Ref<Text>, const char*> words[] = {{protocolDescText, "同意"},
                                                       {privacyPolicyText, "《隐私政策》"},
                                                       {andText, "和"},
                                                       {termsOfServiceText, "《服务协议》"}};
    // The first word keeps its own place, so SetPos can run at each Init without drift. With x =
    // 10 and widths of 40, 100, 20 and 90, the words start at 10, 50, 150 and 170, and the links
    // lie at 50 and 170.
    Vec2 place = protocolDescText->node->AnchoredPosition();
    for (const auto& [text, word] : words) {
        // The words go in before PreferredSize is asked, as the width has to be that of the new
        // text; the height stays as it was.
        text->SetText(word);
        text->node->SetSize({text->PreferredSize().x, text->node->Size().y});
        text->node->SetAnchoredPosition(place);
        const Ref<Node> link = text == privacyPolicyText    ? rectBtnPrivacyPolicy
                               : text == termsOfServiceText ? rectBtnTermsOfService
                                                            : nullptr;
        if (link) {
            link->SetAnchoredPosition(place);
            link->SetSize({text->node->Size().x, link->Size().y});
        }
        place.x += text->node->Size().x;
    }
}

void UILoginDialog::ShowTick() {
    duihao->SetActive(isAgree);
    if (duihao2) duihao2->SetActive(isAgree);
}

bool UILoginDialog::HasAgreed() {
    // Without a HomeController there is no tip, but the answer is still no.
    if (!isAgree && HomeController::Instance)
        HomeController::Instance->ShowUnlockTipPopUp("请先勾选同意隐私条款选项");
    return isAgree;
}

void UILoginDialog::OnClickBtnWeChatCallback() {
    if (HasAgreed()) LoginController::Instance->WeChatLogin();
}
void UILoginDialog::OnClickBtnQQCallback() {
    if (HasAgreed()) LoginController::Instance->QQLogin();
}
void UILoginDialog::OnClickBtnDouYinCallback() {
    if (HasAgreed()) LoginController::Instance->DouYinLogin();
}
void UILoginDialog::OnClickBtnAppleCallback() {
    if (HasAgreed()) LoginController::Instance->AppleLogin();
}

void UILoginDialog::OnClickBtnPhoneCallback() {
    if (!phoneLoginObj) {
        // Made once and placed beside this dialog, not under it: later clicks reuse it, and
        // OnDestroy has to destroy it explicitly.
        phoneLoginObj = phoneLogin.Make(node->Parent());
        uIPhoneLoginDialog = phoneLoginObj->Get<UIPhoneLoginDialog>();
    }
    uIPhoneLoginDialog->Init();
}

void UILoginDialog::OnClickBtnAgreeCallback() {
    isAgree = !isAgree;
    ShowTick();
}

void UILoginDialog::OnClickBtnPolicyCallback() { CommonUtils::OpenURL(CommonData::getPrivacyUrl()); }
void UILoginDialog::OnClickBtnTermsOfServiceCallback() { CommonUtils::OpenURL(CommonData::getServiceUrl()); }

void UILoginDialog::OnDestroy() {
    if (phoneLoginObj) phoneLoginObj->Destroy();
    // The base still has to take its handler off the login event.
    UIBaseDialog::OnDestroy();
}
