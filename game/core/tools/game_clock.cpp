/*
 * Runs two clocks, each from a Moment that pairs a date-time with the app's own running time when
 * it was set. Asking for the time adds the seconds that have passed since. While a clock is unset,
 * the device's time stands in for it.
 */
#include "game/core/tools/game_clock.h"

#include <algorithm>
#include <optional>

#include "engine/core/format.h"
#include "game/core/tools/dates.h"

// A moment, and when the app was at it. Both clocks go on from there.
struct Moment {
    DateTime time;
    double at;

    DateTime Later() const {
        // The cast drops the fraction: 2.9 seconds after the moment, 2 are added.
        return Dates::AddSeconds(time, static_cast<int64_t>(Clock::UnscaledSeconds() - at));
    }
};
static std::optional<Moment> start, server;
static FunManager::TimeSource timeType = FunManager::DeviceTime;

void XMLRoot::InitXml() { start = {Clock::Now(), Clock::UnscaledSeconds()}; }

namespace FunManager {

// Another call replaces the moment, and the clock goes on from the new time. The type is only
// remembered; it doesn't change how the time is reckoned.
void SetServerTime(TimeSource type, const DateTime& time) {
    timeType = type;
    server = {time, Clock::UnscaledSeconds()};
}

DateTime GetServerDateTime() { return server ? server->Later() : Clock::Now(); }
TimeSource TimeType() { return timeType; }

}  // namespace FunManager

namespace Fun {

DateTime GetServerDate() { return start ? start->Later() : Clock::Now(); }
DateTime Now() { return FunManager::GetServerDateTime(); }

DateTime ObjToDateTime(std::string_view text) {
    DateTime time;
    return Dates::Parse(text, time) ? time : GetServerDate();
}

std::string DateTime2Str(const DateTime& time) { return Dates::ToText(time); }

int TimeCycle(const DateTime& time, int size) {
    return size == 0 ? 0 : static_cast<int>(Dates::Seconds(time) / size);
}

std::string showHMS(int seconds) {
    // Hours don't wrap at a day: 90000 seconds give "25:00:00".
    return Format("{:02}:{:02}:{:02}", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}

}  // namespace Fun

namespace CommonTools {

int SecondsFrom2000(const DateTime& time) {
    return static_cast<int>(Dates::Seconds(time) - Dates::Seconds({2000, 1, 1}));
}

int GetSeconds(const DateTime& startTime, const DateTime& endTime) {
    // An end before the start gives 0 instead of a negative span.
    return std::max(0, SecondsFrom2000(endTime) - SecondsFrom2000(startTime));
}

}  // namespace CommonTools
