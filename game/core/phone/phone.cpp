/*
 * Turns the game's questions to the phone into device calls with a target, a method name and text.
 * Facts about the release are asked of the device first and of the settings second. Web pages and
 * mail go through OpenURL, and questions for other kinds of phone end in NotOnThisPhone.
 */
#include "game/core/phone/phone.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/web/web.h"
#include "game/core/tools/conversions.h"

namespace ZorvSDK::CommonUtils {

static constexpr std::string_view utilities = "com.vellora.tools.CommonUtils";

// For methods of the utilities class that take one argument; callers without a result drop the
// answer.
static std::string Ask(std::string_view method, const std::string& argument) {
    return Device::Call(utilities, method, {argument});
}

// What the phone doesn't tell about the release, its settings do.
static std::string OrSetting(const std::string& answer, const char* name, const char* otherwise) {
    // Only an empty answer counts as not told; a "0" would be kept.
    return answer.empty() ? Settings::Get(name, otherwise) : answer;
}
std::string GetChannelName(const std::string& channelKey) {
    return OrSetting(Ask("getChannelName", channelKey), "channel", "");
}
int GetVerCode() {
    // Converted last, so that the phone's answer and the setting take the same way from text to
    // number.
    return CFunc::ObjToInt32(OrSetting(Device::Call(utilities, "getVersionCode"), "versionCode", "1"));
}
std::string GetVerName() { return OrSetting(Device::Call("activity", "getVersion"), "version", "1.0.0"); }

void OpenURL(const std::string& address) {
    // An empty address never reaches the device; the player gets a note instead.
    if (address.empty()) return ShowToast("页面暂时打不开");
    Device::Call("system", "openURL", {address});
}

void SendEmail(const std::string& recipients, const std::string& subjects, const std::string& productName) {
    // Subject and body are encoded, since a bare & would end the subject early.
    OpenURL("mailto:" + recipients + "?subject=" + Web::UrlEncoded(subjects) +
            "&body=" + Web::UrlEncoded(productName));
}

void ShowToast(const std::string& msg) { Ask("showToast", msg); }
void CopyTextToClipboard(const std::string& text) { Ask("copyStringToClipboard", text); }
void Vibrator(int millisecond) { Ask("vibrator", std::to_string(millisecond)); }
bool CheckAndroidPermission(const std::string& permission) {
    // Anything but exactly "true" is a no, also an empty answer.
    return Ask("checkPermission", permission) == "true";
}

bool NotOnThisPhone() {
    Log::Write("当前平台调用无效");
    return false;
}
bool IsIphoneXAboveDivice() { return NotOnThisPhone(); }
void ShowAppleSystemCommentDialog() { NotOnThisPhone(); }

}  // namespace ZorvSDK::CommonUtils
