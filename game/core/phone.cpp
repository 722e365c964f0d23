#include "game/core/phone.h"

#include "engine/device/device.h"
#include "game/core/c_func.h"

namespace CommonUtils {

std::string GetChannelName() { return Settings::Get("channel"); }
int GetVerCode() { return CFunc::ObjToInt32(Settings::Get("versionCode", "1")); }
std::string GetVerName() { return Settings::Get("version", "1.0.0"); }

void OpenURL(const std::string& address) {
    if (!address.empty()) Device::Call("system", "openURL", {address});
}
void OpenPrivacyPolicy() { OpenURL(Device::Call("activity", "retrieveUrlForPrivacyPolicy")); }
void OpenTermsOfUse() { OpenURL(Device::Call("activity", "retrieveUrlForTermOfUse")); }

}  // namespace CommonUtils
