#pragma once
#include <string>

// Small things that the game asks of the phone it runs on.
namespace ZorvSDK::CommonUtils {

// The store that the app came from; empty when it tells none.
std::string GetChannelName(const std::string& channelKey = "CHANNEL_NAME");
int GetVerCode();                          // counts the app's releases
std::string GetVerName();                  // "1.2.0"
void OpenURL(const std::string& address);  // in the phone's browser; without an address a note says sorry
void SendEmail(const std::string& recipients, const std::string& subjects, const std::string& productName);
void ShowToast(const std::string& msg);  // a short note that goes by itself
void CopyTextToClipboard(const std::string& text);
void Vibrator(int millisecond);
bool CheckAndroidPermission(const std::string& permission);

// ---- questions for other kinds of phone
bool IsIphoneXAboveDivice();
void ShowAppleSystemCommentDialog();
inline bool IsPad() { return false; }
bool NotOnThisPhone();  // says so in the log, and answers no

}  // namespace ZorvSDK::CommonUtils

namespace CommonUtils = ZorvSDK::CommonUtils;
