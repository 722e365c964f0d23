/*
 * Connects the game with the phone's own app. Requests go out as calls by name to the "activity",
 * mostly through Ask, and the answers to a login come back through PlatformFun to LoginAnswers,
 * which sends them to LoginController. AndroidPluginsMrg does the same for the back button and
 * raises an event for the open page.
 */
#include "game/platform/phone/native_app.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/scene/node.h"
#include "game/core/phone/phone.h"
#include "game/core/tools/dates.h"

namespace AndroidNativeCode {

// The method's name is plain text that must match the phone's side exactly; the compiler can't
// check it.
static std::string Ask(std::string_view method) { return Device::Call("activity", method); }

void WeChatLogin() { Ask("WechatLogin"); }
void QQLogin() { Ask("qqLogin"); }
void DouYinLogin() { Ask("DouYinLogin"); }
void lauchShop() { Ask("startAppShop"); }
void JumpToOppoStore() { Ask("onOppoJumpStore"); }
void PelvoXiaoMiAgree() {
    // The consent is passed on only in that store's channel; elsewhere the call does nothing.
    if (CommonUtils::GetChannelName() == "Xiaomi") Ask("onUserAgreed");
}
void PermissionGranted() {
    Log::Write("PermissionGranted");
    Ask("onPermissionGranted");
}
int GetVersionCode() { return CommonUtils::GetVerCode(); }
std::string getPackageName() {
    const std::string name = Ask("getPackageName");
    Log::Write("getPackageName: " + name);
    return name;
}

}  // namespace AndroidNativeCode

std::string ExternalMethodManager::InvokeAndroidMethod(const std::string& methodName,
                                                       const std::vector<std::string>& args) {
    Log::Error("invokeAndroidMethod==" + methodName);
    return Device::Call("activity", methodName, args);
}

// The receiver and its method are found by name, so renaming either means changing the text here
// too.
void LoginAnswers::WeChat(const std::string& msg) { Device::Send("LoginController", "weChatLogin", msg); }
void LoginAnswers::Succeeded(const std::string& userInfo) {
    Device::Send("LoginController", "LoginSucceeded", userInfo);
}
void LoginAnswers::Failed(const std::string& res) {
    Log::Error("LoginFailed ==> res :" + res);
    Device::Send("LoginController", "LoginFailed", res);
}

// Stays when scenes change, as a login's answer may arrive in another scene than the one that
// asked.
void PlatformFun::OnCreate() { node->SurviveScenes(); }

int PlatformFun::GetVerCode() { return CommonUtils::GetVerCode(); }
std::string PlatformFun::GetVerName() { return CommonUtils::GetVerName(); }
std::string PlatformFun::GetChannelName() { return CommonUtils::GetChannelName(); }

DateTime PlatformFun::ConvertLongToDateTime(int64_t seconds) {
    // Adds the phone's offset from UTC to get local time: 0 seconds with an offset of 28800 gives
    // 08:00 on 1 January 1970.
    return Dates::AddSeconds({1970, 1, 1}, seconds + Clock::UtcOffsetSeconds());
}

void AndroidPluginsMrg::OnCreate() { node->SurviveScenes(); }

void AndroidPluginsMrg::SetLocatedType(bool chapterListType) {
    // Arguments travel as text, so the flag is spelled out as "true" or "false".
    Device::Call("activity", "SetCurrentType", {chapterListType ? "true" : "false"});
}
void AndroidPluginsMrg::ClickCallBack(std::string msg) {
    Log::Write("返回按钮点击---->   " + msg);
    // The message is only logged; what "back" does depends on the handler that is set at this
    // moment.
    OnBackClickEvent.Raise();
}
