#pragma once
#include <string>

// What else the phone's utilities offer, beside those in game/core/phone.h. The game has no use for them yet.
namespace ZorvSDK::CommomUtils {

void RequestAndroidPermission(const std::string& permission);
void ShareInstagram(const std::string& path);
void ShareNative(const std::string& path, const std::string& title);
void SaveVideo(const std::string& filePath);
void CopyFile(const std::string& fromFile, const std::string& toFile);
void ShowSoftKeyboard(const std::string& receiverObject, const std::string& receiverMethod);
void GoCommment(const std::string& packageName);
bool IsAppInstall(const std::string& packageNameOrUrlSchemes);
void GoStore(const std::string& trackUrl);
void GoChinaAppStorePlatform(const std::string& channelKey, const std::string& packageName);
void DownloadPromotionUrl(const std::string& url);

}  // namespace ZorvSDK::CommomUtils
