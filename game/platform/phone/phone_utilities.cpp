/*
 * Passes each request on to one utility class on the phone, by method name and with its arguments
 * as text. All calls go through Ask, whose text answer is used by the two questions about
 * permissions and installed apps and dropped by the rest.
 */
#include "game/platform/phone/phone_utilities.h"

#include "engine/device/device.h"

namespace ZorvSDK::CommomUtils {

static std::string Ask(std::string_view method, const std::vector<std::string>& arguments) {
    // The full class name and the method names below must match the phone's side, or a call finds
    // nothing to run.
    return Device::Call("com.vellora.tools.CommonUtils", method, arguments);
}

// Numbers have to become text first, since Ask takes only strings.
void Vibrator(int millisecond) { Ask("androidVibrator", {std::to_string(millisecond)}); }
void CopyTextToClipboard(const std::string& text) { Ask("androidCopyText", {text}); }
bool CheckAndroidPermission(const std::string& permission) {
    // Only the exact text "true" counts as yes; an empty or different answer means that the
    // permission isn't there.
    return Ask("androidCheckPermission", {permission}) == "true";
}
void RequestAndroidPermission(const std::string& permission) { Ask("requestPermission", {permission}); }
void ShareInstagram(const std::string& path) { Ask("shareIns", {path}); }
void ShareNative(const std::string& path, const std::string& title) {
    Ask("androidShareMore", {path, title});
}
void SaveVideo(const std::string& filePath) { Ask("androidInternalFile2External", {filePath, ""}); }
void CopyFile(const std::string& fromFile, const std::string& toFile) {
    Ask("androidCopyFile", {fromFile, toFile});
}
// Takes names, not pointers: the phone is told in text which object and which method are to
// receive the input.
void ShowSoftKeyboard(const std::string& receiverObject, const std::string& receiverMethod) {
    Ask("showSoftKeyboard", {receiverObject, receiverMethod});
}
void GoCommment(const std::string& packageName) { Ask("goGoogleComment", {packageName}); }
bool IsAppInstall(const std::string& packageNameOrUrlSchemes) {
    // As with permissions, whatever isn't exactly "true" counts as not installed.
    return Ask("isAppInstall", {packageNameOrUrlSchemes}) == "true";
}
void GoStore(const std::string& trackUrl) { Ask("goStore", {trackUrl}); }
void GoChinaAppStorePlatform(const std::string& channelKey, const std::string& packageName) {
    Ask("goChinaAppStorePlatform", {channelKey, packageName});
}
void DownloadPromotionUrl(const std::string& url) {
    // Registering goes first, so that it is done by the time the download is asked for.
    Ask("registerDownloadApk", {});
    Ask("downloadApk", {url});
}

}  // namespace ZorvSDK::CommomUtils
