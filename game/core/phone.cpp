/*
 * Passes the game's wishes on to the phone by a target, a method name and text arguments, while
 * facts about the release come from the settings. Web pages and mail share OpenURL.
 */
#include "game/core/phone.h"

#include "engine/device/device.h"
#include "engine/web/web.h"
#include "game/core/c_func.h"

namespace CommonUtils {

std::string GetChannelName() { return Settings::Get("channel"); }
// Settings are text, so the number is converted; without one the code comes from "1".
int GetVerCode() { return CFunc::ObjToInt32(Settings::Get("versionCode", "1")); }
std::string GetVerName() { return Settings::Get("version", "1.0.0"); }

void OpenURL(const std::string& address) {
    // Also covers the two policy pages: when the phone answers with no address, nothing is opened.
    if (!address.empty()) Device::Call("system", "openURL", {address});
}
void OpenPrivacyPolicy() { OpenURL(Device::Call("activity", "retrieveUrlForPrivacyPolicy")); }
void OpenTermsOfUse() { OpenURL(Device::Call("activity", "retrieveUrlForTermOfUse")); }

void SendEmail(const std::string& recipients, const std::string& subjects, const std::string& productName) {
    // Encoded, so that a space or an & in the words can't break up the query.
    OpenURL("mailto:" + recipients + "?subject=" + Web::UrlEncoded(subjects) +
            "&body=" + Web::UrlEncoded(productName));
}

static std::string Ask(std::string_view method, const std::string& argument) {
    return Device::Call("com.vellora.tools.CommonUtils", method, {argument});
}
void ShowToast(const std::string& msg) { Ask("showToast", msg); }
void CopyTextToClipboard(const std::string& text) { Ask("copyStringToClipboard", text); }
void Vibrator(int millisecond) { Ask("vibrator", std::to_string(millisecond)); }
// The answer is text, and anything but exactly "true" counts as not granted, an empty answer too.
bool CheckAndroidPermission(const std::string& permission) {
    return Ask("checkPermission", permission) == "true";
}

}  // namespace CommonUtils
