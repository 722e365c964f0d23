/*
 * Opens the privacy papers in the browser and animates the panel in and out. Each button names a
 * setting, OfStore adds the store's ending for the two papers that have a variant, and Open looks
 * up the address.
 */
#include "game/platform/rules/privacy_panel.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/scene/node.h"
#include "game/core/phone/phone.h"
#include "game/core/tools/screen_tools.h"

static void Open(const std::string& paper) { CommonUtils::OpenURL(Settings::Get(paper)); }

// The store's own paper, where it asks for one.
static std::string OfStore(const std::string& paper) {
    // There is no way back to the general paper here, so both ".Huawei" settings must exist for
    // that store.
    return CommonUtils::GetChannelName().find("Huawei") == std::string::npos ? paper : paper + ".Huawei";
}

void PrivateUI::show() { SAUtil::WindowScaleShow(moveParent, 0.3f); }
void PrivateUI::Hide() {
    // The node is destroyed in the callback because doing it at once would cut the animation off.
    SAUtil::HideWindowScale(moveParent, 0.2f, [this] { node->Destroy(); });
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
