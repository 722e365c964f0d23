/*
 * Sends named events to the device with their properties as JSON text, and drops those without a
 * name.
 */
#include "game/core/phone/tracking.h"

#include "engine/core/format.h"
#include "engine/device/device.h"

void Analytics::Track(std::string_view event, const Json& properties) {
    if (!event.empty())
        Device::Call("analytics", "logThinkingDataEvent", {std::string(event), JsonText(properties)});
}

// Goes through text and back, since a plain cast to double would carry the float's rounding error
// along.
double Analytics::Number(float value) { return NumberOf(ParseJson(Format("{}", value))); }
