#pragma once
#include <optional>
#include <string>

#include "engine/core/clock.h"
#include "engine/core/task.h"
#include "engine/scene/component.h"

// Notes which version and store an installation began with, and when. Much counts from that first day: key
// events, the value of a new player, the date from which the rules for minors hold.
class OMCommonData : public Component {
public:
    void Init();    // once a start, as soon as the tables are here
    void InitOM();  // again when the player has agreed to the privacy terms

    static std::string getTracker();  // the store's code at the attribution service; empty without one
    static Task<> GetUserInfo(std::string url);  // hands what that address says to analytics

private:
    void OnDestroy() override;
    std::optional<DateTime> dateTime;  // of this start
};
