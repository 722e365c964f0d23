#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/event.h"
#include "engine/scene/component.h"

// What the phone's own app around the game can do.
namespace AndroidNativeCode {

void WeChatLogin();  // the answers come to LoginController
void QQLogin();
void DouYinLogin();
void lauchShop();  // the store's page of this game
void JumpToOppoStore();
void PermissionGranted();
std::string getPackageName();

}  // namespace AndroidNativeCode

// Any other of its methods, by name.
namespace ExternalMethodManager {

std::string InvokeAndroidMethod(const std::string& methodName, const std::vector<std::string>& args = {});

}  // namespace ExternalMethodManager

namespace PlatformFun {

DateTime ConvertLongToDateTime(int64_t seconds);  // since 1970, as the phone's clock shows it

}  // namespace PlatformFun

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
