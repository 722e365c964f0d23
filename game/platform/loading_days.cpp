/*
 * Counts days in a row on which the game was started and reports a new record to analytics. Leave
 * stores the day of this start for the next run, so Count has to come before it, or it would
 * compare the start with itself.
 */
#include "game/platform/loading_days.h"

#include "engine/files/preferences.h"
#include "game/core/dates.h"
#include "game/platform/analytics.h"

void LoadingDays::Count(const DateTime& start) {
    DateTime last;
    if (!Dates::Parse(Preferences::GetString("LastLoadingDay"), last)) return;
    // Only the very next day goes on: a second start on the same day, or one after a gap, changes
    // nothing here.
    if (Dates::Days(start) != Dates::Days(last) + 1) return;
    const int days = Preferences::GetInt("LoadingDays") + 1;
    if (days > Preferences::GetInt("MaxLoadingDays")) {
        ZorvSDK::Analytics::SetThinkUser({{"loading_days", days}});
        Preferences::SetInt("LoadingDays", days);
        Preferences::SetInt("MaxLoadingDays", days);
    } else {
        Preferences::SetInt("LoadingDays", 1);
    }
    Preferences::Save();
}

void LoadingDays::Leave(const DateTime& start) {
    Preferences::SetString("LastLoadingDay", Dates::ToText(start));
    Preferences::Save();
}
