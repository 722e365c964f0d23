#include "game/platform/vlr_event_object.h"

#include "engine/core/format.h"
#include "engine/core/log.h"

VlrEventObject& VlrEventObject::AddString(const std::string& name, const std::string& value) {
    eventDics[name] = value;
    return *this;
}
VlrEventObject& VlrEventObject::AddInt(const std::string& name, int value) {
    eventDics[name] = value;
    return *this;
}
VlrEventObject& VlrEventObject::AddFloat(const std::string& name, float value) {
    eventDics[name] = value;
    return *this;
}

void VlrEventObject::SentEvent() {
    static constexpr const char* names[] = {"Task", "Click", "Show", "PvBegin"};
    Log::Write(Format("eventName ==>{}|| list ==>{} || eventType ==>{}|| page ==>|| content ==>", action,
                      JsonText(Json::array({eventDics})), names[static_cast<int>(eventType)]));
    eventDics = Json::object();
}
