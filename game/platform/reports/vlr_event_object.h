#pragma once
#include <string>

#include "game/core/tools/json.h"

enum class VlrEventType { Task, Click, Show, PvBegin };

// A small happening, built property by property. The log alone tells about it.
class VlrEventObject {
public:
    VlrEventObject(VlrEventType eventType, std::string action)
        : eventType(eventType), action(std::move(action)) {}

    VlrEventObject& AddString(const std::string& name, const std::string& value);
    VlrEventObject& AddInt(const std::string& name, int value);
    VlrEventObject& AddFloat(const std::string& name, float value);
    void SentEvent();

private:
    VlrEventType eventType;
    std::string action;
    Json eventDics = Json::object();
};
