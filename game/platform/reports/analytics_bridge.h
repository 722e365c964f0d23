#pragma once
#include <string>

#include "game/core/tools/json.h"

// The phone's analytics service in full. Reports of what the player does go through TGAEvent.
namespace ZorvSDK::Analytics {

void SetThinkTrackEvent(const std::string& eventName, const Json& properties = nullptr);
void SetThinkUser(const Json& properties);
void SetThinkUserOnce(const Json& properties);
void SetThinkUserAdd(const Json& properties);
void SetThinkSuperProperties(const Json& properties);
void UnsetThinkProperties(const std::string& propertiesName);
void SetThinkTimeTrackEvent(const std::string& timeEventName);
void SetThinkLoginID(const std::string& loginID);
void SetThinkVistorID(const std::string& vistorName);
void SetThinkLogout();
void DeleteThinkUser();
std::string getThinkDataDistinctId();  // empty when the phone has no such service
void LogAdjustRevenueEvent(const std::string& eventToken, double price, const std::string& currency);

// ---- a second service, to which this release is not connected; the log tells what is said of the player
void SetUserProperty(const std::string& json, bool isT);  // isT: only if it has no value yet
void AddUserProperty(const std::string& json);
inline void LogClickEvent(const std::string& /*action*/, const Json& /*al*/) {}
inline void LogTaskEvent(const std::string& /*action*/, const Json& /*al*/) {}

}  // namespace ZorvSDK::Analytics
