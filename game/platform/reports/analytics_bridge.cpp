/*
 * Forwards analytics calls to the phone as a method name with a list of texts. Properties travel
 * as one JSON text, and empty input is dropped before it reaches the device. Track events take
 * another way, through the global Analytics namespace. The user property functions at the end
 * reach no service and only write to the log.
 */
#include "game/platform/reports/analytics_bridge.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/device/device.h"
#include "game/core/phone/tracking.h"

namespace ZorvSDK::Analytics {

static void Tell(std::string_view method, const std::vector<std::string>& arguments = {}) {
    Device::Call("analytics", method, arguments);
}
// Null properties mean that no call is made; an empty object is not null and is still sent.
static void TellObject(std::string_view method, const Json& properties) {
    if (!properties.is_null()) Tell(method, {JsonText(properties)});
}
static void TellName(std::string_view method, const std::string& name) {
    if (!name.empty()) Tell(method, {name});
}

// The leading :: is needed: without it, Analytics would mean the namespace this function stands
// in, and that has no Track.
void SetThinkTrackEvent(const std::string& eventName, const Json& properties) {
    ::Analytics::Track(eventName, properties);
}
void SetThinkUser(const Json& properties) { TellObject("setThinkingDataUserProperty", properties); }
void SetThinkUserOnce(const Json& properties) { TellObject("setThinkingDataUserOnce", properties); }
void SetThinkUserAdd(const Json& properties) { TellObject("setThinkingDataUserAdd", properties); }
void SetThinkSuperProperties(const Json& properties) {
    TellObject("setThinkingDataUserSuperProperty", properties);
}
void UnsetThinkProperties(const std::string& propertiesName) {
    TellName("unSetThinkingDataUserSuperProperty", propertiesName);
}
void SetThinkTimeTrackEvent(const std::string& timeEventName) {
    TellName("logThinkingDataTimeEvent", timeEventName);
}
void SetThinkLoginID(const std::string& loginID) { TellName("setThinkingDataUserID", loginID); }
void SetThinkVistorID(const std::string& vistorName) { TellName("setThinkingDataVisitorID", vistorName); }
// Logging out and deleting carry no argument, so they go straight to Tell without a check for
// emptiness.
void SetThinkLogout() { Tell("setThinkingDataLogout"); }
void DeleteThinkUser() { Tell("deleteThinkingDataUser"); }
std::string getThinkDataDistinctId() { return Device::Call("analytics", "getThinkingDataDistinctId"); }
// Every argument crosses as text, the price included. Without a token nothing is sent, whatever
// the price.
void LogAdjustRevenueEvent(const std::string& eventToken, double price, const std::string& currency) {
    if (!eventToken.empty()) Tell("logAdjustRevenueEvent", {eventToken, Format("{}", price), currency});
}

// The log never tells who the player is.
static void Note(const char* kind, const std::string& json) {
    // A text that mentions the account id anywhere is left out whole, so other properties in the
    // same JSON don't show up in the log either.
    if (json.find("enter_accountid") == json.npos) Log::Write(kind + json);
}
void SetUserProperty(const std::string& json, bool isT) {
    Note(isT ? "user property, once " : "user property ", json);
}
void AddUserProperty(const std::string& json) { Note("user property, more ", json); }

}  // namespace ZorvSDK::Analytics
