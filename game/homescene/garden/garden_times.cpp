/*
 * Keeps moments as text in the preferences and measures from them to the present. Reading goes
 * through Stored, which writes the present over an unusable entry, so even a question such as
 * SecondsSince can change the preferences.
 */
#include "game/homescene/garden/garden_times.h"

#include "engine/files/preferences.h"
#include "game/core/tools/dates.h"

namespace GardenTimes {

static DateTime Stored(const char* key) {
    if (DateTime time; Dates::Parse(Preferences::GetString(key), time) && time <= Clock::Now()) return time;
    SetToNow(key);
    return Clock::Now();
}

void SetToNow(const char* key) { Preferences::SetString(key, Dates::ToText(Clock::Now())); }

void Advance(const char* key, int64_t seconds) {
    // Moves the stored moment instead of restarting it, so a remainder is kept: 130 seconds old
    // and advanced by 120, it is still 10 seconds old.
    Preferences::SetString(key, Dates::ToText(Dates::AddSeconds(Stored(key), seconds)));
}

int64_t SecondsSince(const char* key) {
    const DateTime then = Stored(key);
    return Dates::Seconds(Clock::Now()) - Dates::Seconds(then);
}

int64_t DaysSince(const char* key) {
    const DateTime then = Stored(key);
    return Dates::Days(Clock::Now()) - Dates::Days(then);
}

}  // namespace GardenTimes
