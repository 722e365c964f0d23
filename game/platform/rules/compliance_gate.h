#pragma once
#include <string>

// Do the play-time rules for minors apply to this installation? The store it came from decides, whether an
// advert brought the player, the app's version, and since when it is installed.
namespace ComplianceGate {

// Decides with the network that brought the player, and if the server has rules at all, applies them.
void CheckFCM(const std::string& netWork, int source);
void CheckAgain(int source);  // with the known network, if there is one; the rules may have changed
// For "Organic", "NonOrganic" or nothing. False when a table doesn't say what holds for this installation.
bool CheckFCMSwitch(const std::string& temp);
inline void setDownloadDialog(const std::string& /*netWork*/) {}  // this phone's adverts never ask

// Waits until the board knows the network.
void StartCheckFCM();
void StopCheckFCM();
void Look();  // each frame

// Installed before that day? Without a known first start the player is starting now.
bool StartedBefore(const std::string& date);

}  // namespace ComplianceGate
