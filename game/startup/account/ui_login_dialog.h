#pragma once
#include "engine/scene/scenes.h"
#include "game/startup/account/ui_base_dialog.h"

class Text;
class UIPhoneLoginDialog;

// Where the player chooses how to log in, once they have agreed to the terms.
class UILoginDialog : public UIBaseDialog {
public:
    void Init();  // shows it for a new login

    void OnClickBtnWeChatCallback();
    void OnClickBtnQQCallback();
    void OnClickBtnDouYinCallback();
    void OnClickBtnAppleCallback();
    void OnClickBtnPhoneCallback();
    void OnClickBtnAgreeCallback();
    void OnClickBtnPolicyCallback();
    void OnClickBtnTermsOfServiceCallback();

    CALLS_WITH(UIBaseDialog, Init, OnClickBtnWeChatCallback, OnClickBtnQQCallback, OnClickBtnDouYinCallback,
               OnClickBtnAppleCallback, OnClickBtnPhoneCallback, OnClickBtnAgreeCallback,
               OnClickBtnPolicyCallback, OnClickBtnTermsOfServiceCallback)

private:
    void OnDestroy() override;
    bool HasAgreed();  // else the player is asked to
    void SetPos();
    void ShowTick();

    Ref<Text> protocolDescText, privacyPolicyText, andText, termsOfServiceText;
    Ref<Node> rectBtnPrivacyPolicy, rectBtnTermsOfService;  // lie over two of the words
    Ref<Node> duihao, duihao2;                              // the tick; the second one is optional
    Template phoneLogin;
    Ref<Node> phoneLoginObj;
    Ref<UIPhoneLoginDialog> uIPhoneLoginDialog;
    bool isAgree = false;

    FIELDS(protocolDescText, privacyPolicyText, andText, termsOfServiceText, rectBtnPrivacyPolicy,
           rectBtnTermsOfService, duihao, duihao2, phoneLogin)
};
