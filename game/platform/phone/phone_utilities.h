/*
 * Gathers the phone's utilities under one namespace. Some names are taken over from CommonUtils,
 * some functions are passed to the phone by the .cpp file, and others have a fixed answer here.
 * Questions meant for another kind of phone mostly end in NotOnThisPhone, so that callers can be
 * written the same way for every platform.
 */
#pragma once
#include <array>
#include <string>

#include "game/core/phone/phone.h"

// More of the phone's utilities. Beyond the store and the version, the game has no use for it yet.
namespace ZorvSDK::CommomUtils {

using CommonUtils::GetChannelName, CommonUtils::GetVerName, CommonUtils::ShowToast, CommonUtils::SendEmail;
inline int GetVersionCode() { return CommonUtils::GetVerCode(); }
// A fixed answer; the phone isn't asked for its region.
inline std::string GetLacation() { return "CN"; }
// Always empty, so a caller can't choose a language by it.
inline std::string GetSystemLanguage() { return ""; }

void Vibrator(int millisecond);
void CopyTextToClipboard(const std::string& text);
// Only asks about the permission; RequestAndroidPermission is the one that requests it.
bool CheckAndroidPermission(const std::string& permission);
// Returns nothing, so the outcome has to be looked up with CheckAndroidPermission.
void RequestAndroidPermission(const std::string& permission);
void ShareInstagram(const std::string& path);
void ShareNative(const std::string& path, const std::string& title);
void SaveVideo(const std::string& filePath);
void CopyFile(const std::string& fromFile, const std::string& toFile);
void ShowSoftKeyboard(const std::string& receiverObject, const std::string& receiverMethod);
void GoCommment(const std::string& packageName);
// Takes a package name or a URL scheme and hands it on as it is.
bool IsAppInstall(const std::string& packageNameOrUrlSchemes);
void GoStore(const std::string& trackUrl);
void GoChinaAppStorePlatform(const std::string& channelKey, const std::string& packageName);
// Makes two calls to the phone, a registration and then the download, and reports no result.
void DownloadPromotionUrl(const std::string& url);

// ---- questions for other kinds of phone
using CommonUtils::IsIphoneXAboveDivice, CommonUtils::IsPad, CommonUtils::ShowAppleSystemCommentDialog;
inline bool CheckAppleCameraPermission() { return CommonUtils::NotOnThisPhone(); }
// Answers no by itself, without going through NotOnThisPhone as the camera question does.
inline bool CheckAppleAlbumPermission() { return false; }
inline void RequestAppleCameraPermission() { CommonUtils::NotOnThisPhone(); }
inline void RequestAppleAblumPermission() { CommonUtils::NotOnThisPhone(); }
// The type demands five texts, though none of them is used on this phone.
inline void CheckUpdate(const std::array<std::string, 5>& /*dialogTexts*/) { CommonUtils::NotOnThisPhone(); }

}  // namespace ZorvSDK::CommomUtils
