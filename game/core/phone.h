#pragma once
#include <string>

// Small things that the game asks of the phone it runs on.
namespace CommonUtils {

std::string GetChannelName();              // the store that the app came from; empty when it tells none
int GetVerCode();                          // counts the app's releases
std::string GetVerName();                  // "1.2.0"
void OpenURL(const std::string& address);  // in the phone's browser
void OpenPrivacyPolicy();
void OpenTermsOfUse();
void SendEmail(const std::string& recipients, const std::string& subjects, const std::string& productName);
void ShowToast(const std::string& msg);  // a short note that goes by itself
void CopyTextToClipboard(const std::string& text);
void Vibrator(int millisecond);
bool CheckAndroidPermission(const std::string& permission);

}  // namespace CommonUtils
