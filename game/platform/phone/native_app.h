#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/event.h"
#include "engine/scene/component.h"

// The ways to log in, as accounts name them.
namespace PlatformType {

inline constexpr const char *qq = "qq", *weixin = "weixin", *Apple = "Apple", *Google = "Google",
                            *Facebook = "Facebook", *DouYin = "Douyin";

}  // namespace PlatformType

// What the phone's own app around the game can do.
namespace AndroidNativeCode {

void WeChatLogin();  // the answers come to PlatformFun
void QQLogin();
void DouYinLogin();
void lauchShop();  // the store's page of this game
void JumpToOppoStore();
void PelvoXiaoMiAgree();  // one store wants to hear of the player's consent
void PermissionGranted();
int GetVersionCode();
std::string getPackageName();

}  // namespace AndroidNativeCode

// Any other of its methods, by name.
namespace ExternalMethodManager {

std::string InvokeAndroidMethod(const std::string& methodName, const std::vector<std::string>& args = {});

}  // namespace ExternalMethodManager

// What a messaging app has said goes on to whoever keeps the account.
namespace LoginAnswers {

void WeChat(const std::string& msg);
void Succeeded(const std::string& userInfo);
void Failed(const std::string& res);

}  // namespace LoginAnswers

// What the game knows of the phone it is installed on, and where that phone's messaging apps answer.
class PlatformFun : public Component {
public:
    static int GetVerCode();
    static std::string GetVerName();
    static std::string GetChannelName();
    static std::string GetLacation() { return "CN"; }
    static std::string checkStore(const std::string& /*fixShops*/) { return ""; }
    static void RequestPermission() {}  // on this kind of phone the adverts ask for themselves
    static DateTime ConvertLongToDateTime(int64_t seconds);  // since 1970, as the phone's clock shows it

    // An app that is missing says so when it is asked to log in.
    static bool CheckWechatInstalled() { return true; }
    static bool CheckQQInstalled() { return true; }
    static bool CheckDouYinInstalled() { return true; }

    void weChatLogin(std::string msg) { LoginAnswers::WeChat(msg); }
    void LoginSucceeded(std::string userInfo) { LoginAnswers::Succeeded(userInfo); }
    void LoginFailed(std::string res) { LoginAnswers::Failed(res); }

private:
    void OnCreate() override;
    CALLS(weChatLogin, LoginSucceeded, LoginFailed)
};

// The phone's back button.
class AndroidPluginsMrg : public Component {
public:
    static inline Event<> OnBackClickEvent;  // the open page's way back; whoever opens Sets it

    static void SetLocatedType(bool chapterListType);  // tells the phone what "back" means here
    void ClickCallBack(std::string msg);

private:
    void OnCreate() override;
    CALLS(ClickCallBack)
};
