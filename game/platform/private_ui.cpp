/*
 * Drives a pop-up whose five buttons lead to policy papers. Each handler names its paper by a
 * settings key, and the address stored there goes to OpenURL; an empty setting brings a toast
 * instead. Two of the papers may have a store's own key.
 */
#include "game/platform/private_ui.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/phone.h"

static void Open(const std::string& paper) {
    if (const std::string address = Settings::Get(paper); !address.empty())
        CommonUtils::OpenURL(address);
    else
        CommonUtils::ShowToast("页面暂时打不开");
}

// The store's own paper, where it asks for one.
static std::string OfStore(const std::string& paper) {
    // Any channel name containing "Huawei" turns "policy.privacy" into "policy.privacy.Huawei". If
    // that setting is empty the toast appears: the plain key is not tried.
    return CommonUtils::GetChannelName().find("Huawei") == std::string::npos ? paper : paper + ".Huawei";
}

void PrivateUI::show() {
    moveParent->SetScale(0);
    ScaleTo(moveParent, 1, 0.3f).SetEase(Ease::OutBack);
}
void PrivateUI::Hide() {
    // Destroying waits for the tween's end, or the shrinking would never be seen.
    ScaleTo(moveParent, 0, 0.2f).SetEase(Ease::InBack).OnComplete([this] { node->Destroy(); });
}

void PrivateUI::ClickOnBtn1() {
    Log::Write("ClickOnBtn1");
    Open(OfStore("policy.privacy"));
}
void PrivateUI::ClickOnBtn2() {
    Log::Write("ClickOnBtn2");
    Open(OfStore("policy.summary"));
}
void PrivateUI::ClickOnBtn3() {
    Log::Write("ClickOnBtn3");
    Open("policy.permissions");
}
void PrivateUI::ClickOnBtn4() {
    Log::Write("ClickOnBtn4");
    Open("policy.sdks");
}
void PrivateUI::ClickOnBtn5() {
    Log::Write("ClickOnBtn5");
    Open("policy.children");
}
