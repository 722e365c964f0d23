#pragma once
#include <optional>

#include "engine/core/clock.h"
#include "engine/scene/component.h"

// Tells analytics that the game was opened: for the first time, again, or on one more day in a row.
class TrackThinkEvent : public Component {
private:
    void OnStart() override;
    void OnDestroy() override;

    std::optional<DateTime> dateTime;  // of this start
};
