/*
 * Remembers a moment for each of two clocks and adds the app's running time since then, so later
 * changes of the device's time don't reach them. A clock that hasn't been set gives the device's
 * time.
 */
#include "game/core/game_clock.h"

#include <algorithm>
#include <optional>

#include "game/core/dates.h"

// A moment, and when the app was at it. Both clocks go on from there.
struct Moment {
    DateTime time;
    double at;

    DateTime Later() const {
        // The cast drops fractions: set at 5.0 and asked at 7.9, the clock has gone on by 2
        // seconds.
        return Dates::AddSeconds(time, static_cast<int64_t>(Clock::UnscaledSeconds() - at));
    }
};
static std::optional<Moment> start, server;

namespace Fun {

DateTime GetServerDate() { return start ? start->Later() : Clock::Now(); }
DateTime Now() { return server ? server->Later() : Clock::Now(); }

void StartClock() { start = {Clock::Now(), Clock::UnscaledSeconds()}; }
void SetServerTime(const DateTime& time) { server = {time, Clock::UnscaledSeconds()}; }
bool HasServerTime() { return server.has_value(); }

DateTime ObjToDateTime(std::string_view text) {
    DateTime time;
    return Dates::Parse(text, time) ? time : GetServerDate();
}

int TimeCycle(const DateTime& time, int size) {
    // A size of 0 would divide by zero, so it gives cycle 0.
    return size == 0 ? 0 : static_cast<int>(Dates::Seconds(time) / size);
}

}  // namespace Fun

namespace CommonTools {

int SecondsFrom2000(const DateTime& time) {
    return static_cast<int>(Dates::Seconds(time) - Dates::Seconds({2000, 1, 1}));
}

int GetSeconds(const DateTime& startTime, const DateTime& endTime) {
    return std::max(0, SecondsFrom2000(endTime) - SecondsFrom2000(startTime));
}

}  // namespace CommonTools
