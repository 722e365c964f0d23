#pragma once
#include "engine/scene/component.h"

// The papers about the player's privacy: five buttons, each opens one in the phone's browser. Their addresses
// are settings: "policy.privacy", "policy.summary", "policy.permissions", "policy.sdks", "policy.children";
// one store has its own "policy.privacy.Huawei" and "policy.summary.Huawei".
class PrivateUI : public Component {
public:
    void show();
    void Hide();
    void ClickOnBtn1();
    void ClickOnBtn2();
    void ClickOnBtn3();
    void ClickOnBtn4();
    void ClickOnBtn5();

private:
    void OnStart() override { show(); }

    Ref<Node> moveParent;
    FIELDS(moveParent)
    CALLS(show, Hide, ClickOnBtn1, ClickOnBtn2, ClickOnBtn3, ClickOnBtn4, ClickOnBtn5)
};
