#include "game/platform/stand_in/stand_in_phone.h"

#include <SDL2/SDL.h>

#include <functional>
#include <map>

#include "engine/device/device.h"
#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "engine/scene/stage.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/json.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/phone/phone_layer.h"
#include "game/platform/stand_in/advert_panel.h"

namespace {

using Arguments = std::vector<std::string>;

Ref<Node> banner;
int bannerCalls = 0;  // the last one counts

std::string YesNo(bool yes) { return yes ? "true" : "false"; }
std::string LastOf(const Arguments& arguments) { return arguments.empty() ? "" : arguments.back(); }

// ---- adverts
bool HasAdverts() { return Settings::Get("adverts") != "none"; }
void TellAdverts(const char* message) { Device::Send("AdsManager", "Callback", message); }

void TellNetwork() {
    const std::string network = Settings::Get("network");
    if (network.empty()) return;
    const Json info{{"result", network == "organic" ? "organic" : "non_organic"},
                    {"spreadurl", network},
                    {"spreadname", network}};
    Device::Send("AdsManager", "ReyunAttributionCallback", JsonText({{"info", info}}));
}

void StartAdverts() {
    TellAdverts("INIT_SUCCEED");
    TellNetwork();
    if (!HasAdverts()) return;
    TellAdverts("REWARD_LOADED");
    TellAdverts("INTERSTITIAL_LOADED");
}

// The panel opens between frames, like everything that the phone does.
void OpenAdvert(const char* kind, const char* opened, const char* watched, const char* closed) {
    if (!HasAdverts()) return;
    MainThread::Post([=] {
        const Ref<Node> layer = Template(std::string("Device/") + kind).Make();
        if (!layer) return;
        TellAdverts(opened);
        Device::Send("AdsManager", "ImpressionCallback", JsonText({{"ecpm", 100}, {"adtype", kind}}));
        const Ref<AdvertPanel> panel = layer->GetInChildren<AdvertPanel>();
        panel->onEnd.Add(
            Handler<bool>(&Stage::Root(), [=](bool toItsEnd) { TellAdverts(toItsEnd ? watched : closed); }));
    });
}

void HideBanner() {
    bannerCalls++;
    if (banner) banner->Destroy();
}
void ShowBanner(bool isTop) {
    HideBanner();
    if (!HasAdverts()) return;
    MainThread::Post([isTop, call = bannerCalls] {
        if (call != bannerCalls) return;
        banner = Template(isTop ? "Device/banner_top" : "Device/banner").Make();
        TellAdverts("BANNER_IMPRESSION");
    });
}

// ---- notes
void ShowToast(const std::string& words) {
    MainThread::Post([words] {
        const Ref<Node> toast = Template("Device/toast").Make();
        if (!toast) return;
        toast->GetInChildren<Text>()->SetText(words);
        toast->DestroyAfter(2);
    });
}

void OpenAddress(const std::string& address) {
    const bool isSafe =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
    const char* const screen = SDL_GetCurrentVideoDriver();
    if (isSafe && screen && std::string_view(screen) != "offscreen") SDL_OpenURL(address.c_str());
}

// ---- who plays
void LogIn(const char* kind) {
    const std::string name = Settings::Get("login");
    if (name.empty()) return Device::Send("PlatformFun", "LoginFailed", "-1");  // there is no such app
    Json player;
    player["pt"] = kind;
    player["openid"] = "computer-" + name;
    player["Nickname"] = CFunc::EncodeBase64(name);
    player["AvatarURL"] = "";
    Device::Send("PlatformFun", "LoginSucceeded", player.dump());
}

using Answer = std::function<std::string(const Arguments&)>;

// A call that has no result.
Answer Do(std::function<void(const Arguments&)> act) {
    return [act](const Arguments& arguments) {
        act(arguments);
        return std::string();
    };
}
Answer Setting(const char* name, const char* otherwise) {
    return [=](const Arguments&) { return Settings::Get(name, otherwise); };
}

const std::map<std::string, Answer, std::less<>>& Answers() {
    static const std::map<std::string, Answer, std::less<>> answers = {
        {"instance", [](auto&) { return "stand-in"; }},
        {"initAds", Do([](auto&) { StartAdverts(); })},
        {"hasRewardVideo", [](auto&) { return YesNo(HasAdverts()); }},
        {"showRewardVideo",
         Do([](auto&) { OpenAdvert("reward", "REWARD_OPEN", "REWARD_COMPLETE", "REWARD_CLOSE"); })},
        {"hasInterstitial", [](auto&) { return YesNo(HasAdverts()); }},
        {"showInterstitial", Do([](auto&) {
             OpenAdvert("inter", "INTERSTITIAL_OPEN", "INTERSTITIAL_CLOSE", "INTERSTITIAL_CLOSE");
         })},
        {"showBanner", Do([](auto& arguments) { ShowBanner(LastOf(arguments) == "true"); })},
        {"hideBanner", Do([](auto&) { HideBanner(); })},

        {"getChannelName", Setting("channel", "")},
        {"getVersion", Setting("version", "1.0.0")},
        {"getVersionCode", Setting("versionCode", "1")},
        {"getPackageName", Setting("package", "com.vellora.puzzle")},
        {"checkPermission", [](auto&) { return YesNo(true); }},
        {"showToast", Do([](auto& arguments) { ShowToast(LastOf(arguments)); })},
        {"copyStringToClipboard",
         Do([](auto& arguments) { SDL_SetClipboardText(LastOf(arguments).c_str()); })},
        {"openURL", Do([](auto& arguments) { OpenAddress(LastOf(arguments)); })},
        {"startAppShop", Do([](auto&) { ShowToast("应用商店"); })},
        {"onOppoJumpStore", Do([](auto&) { ShowToast("应用商店"); })},
        {"retrieveUrlForPrivacyPolicy", Setting("privacy", "")},
        {"retrieveUrlForTermOfUse", Setting("terms", "")},

        {"WechatLogin", Do([](auto&) { LogIn(PlatformType::weixin); })},
        {"qqLogin", Do([](auto&) { LogIn(PlatformType::qq); })},
        {"DouYinLogin", Do([](auto&) { LogIn(PlatformType::DouYin); })},
    };
    return answers;
}

void PressedBack(const std::string& key) {
    if (key == "escape") Device::Send("AndroidPluginsMrg", "ClickCallBack", "back");
}

}  // namespace

void StandInPhone::Connect() {
    Device::SetResponder([](std::string_view, std::string_view method, const Arguments& arguments) {
        const auto answer = Answers().find(method);
        return answer == Answers().end() ? std::string() : answer->second(arguments);
    });
    Input::onKey.Add(Handler<const std::string&>(&PressedBack));
}
