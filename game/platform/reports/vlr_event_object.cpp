/*
 * Collects properties into one JSON object and sends it under the action's name. Each event is
 * logged; Task and Click events also go to analytics, while Show and PvBegin stop at the log.
 */
#include "game/platform/reports/vlr_event_object.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/phone/tracking.h"
#include "game/platform/reports/analytics_bridge.h"

VlrEventObject& VlrEventObject::AddString(const std::string& name, const std::string& value) {
    eventDics[name] = value;
    return *this;
}
VlrEventObject& VlrEventObject::AddInt(const std::string& name, int value) {
    eventDics[name] = value;
    return *this;
}
VlrEventObject& VlrEventObject::AddFloat(const std::string& name, float value) {
    eventDics[name] = Analytics::Number(value);
    return *this;
}

void VlrEventObject::SentEvent() {
    // Indexed by the enum's value, so the order must match VlrEventType: PvBegin is 3 and picks
    // the last name.
    static constexpr const char* names[] = {"Task", "Click", "Show", "PvBegin"};
    // The properties move into a list of one, [{"id":"7"}] for example, and leave an empty object
    // behind, so a second send would not repeat them.
    const Json list = Json::array({std::exchange(eventDics, Json::object())});
    Log::Write(Format("eventName ==>{}|| list ==>{} || eventType ==>{}|| page ==>|| content ==>", action,
                      JsonText(list), names[static_cast<int>(eventType)]));
    if (eventType == VlrEventType::Click) ZorvSDK::Analytics::LogClickEvent(action, list);
    if (eventType == VlrEventType::Task) ZorvSDK::Analytics::LogTaskEvent(action, list);
}
