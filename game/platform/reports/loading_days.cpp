/*
 * Keeps a count of starting days and its highest value in preferences, and sends a new highest
 * count to analytics. Count compares this start with the one that Leave stored in the run before,
 * so it has to run before Leave.
 */
#include "game/platform/reports/loading_days.h"

#include "engine/files/preferences.h"
#include "game/core/tools/dates.h"
#include "game/platform/reports/analytics_bridge.h"

namespace LoadingDays {

static void Keep(const char* key, int days) {
    Preferences::SetInt(key, days);
    Preferences::Save();
}

int LoadLoadingDays() { return Preferences::GetInt("LoadingDays"); }
void SaveLoadingDays() { Keep("LoadingDays", LoadLoadingDays() + 1); }
int LoadMaxLoadingDays() { return Preferences::GetInt("MaxLoadingDays"); }
void SaveMaxLoadingDays(int days) { Keep("MaxLoadingDays", days); }

DateTime LoadLastLoadingDay() {
    // Without a stored date the answer is today, which can't be the day before the start, so Count
    // does nothing on a first run.
    DateTime last = Clock::Now();
    Dates::Parse(Preferences::GetString("LastLoadingDay"), last);
    return last;
}

void Count(const DateTime& start) {
    if (Dates::Days(start) != Dates::Days(LoadLastLoadingDay()) + 1) return;
    const int days = LoadLoadingDays() + 1;
    if (days <= LoadMaxLoadingDays()) return Keep("LoadingDays", 1);
    ZorvSDK::Analytics::SetThinkUser({{"loading_days", days}});
    // Adds one to the stored count, which was not changed since it was read above; with 2 stored,
    // both numbers become 3.
    SaveLoadingDays();
    SaveMaxLoadingDays(days);
}

void Leave(const DateTime& start) {
    // The start is stored, not the end: a run from 23:50 past midnight belongs to the day it
    // began.
    Preferences::SetString("LastLoadingDay", Dates::ToText(start));
    Preferences::Save();
}

}  // namespace LoadingDays
