#pragma once
#include "engine/scene/component.h"

// One test value for each thing that the analytics service can be told: bind them to buttons to see whether a
// phone build is connected. No scene of the game has it.
class AnalyticsSample : public Component {
public:
    void SendEvent();
    void SendTimedEvent();
    void SendRevenue();
    void SetLoginID();
    void SetVistorID();
    void SetSuperProperties();
    void SetUser();
    void SetUserOnce();
    void AddToUser();

private:
    CALLS(SendEvent, SendTimedEvent, SendRevenue, SetLoginID, SetVistorID, SetSuperProperties, SetUser,
          SetUserOnce, AddToUser)
};
