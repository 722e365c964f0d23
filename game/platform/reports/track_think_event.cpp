/*
 * Tells analytics about each start of the game, with one clock reading for the login time, the
 * first opening and the count of days. A saved flag keeps the first opening from being reported
 * again, and OnDestroy hands the same reading to LoadingDays.
 */
#include "game/platform/reports/track_think_event.h"

#include "engine/files/preferences.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/platform/reports/analytics_bridge.h"
#include "game/platform/reports/loading_days.h"

void TrackThinkEvent::OnStart() {
    dateTime = Clock::Now();
    const std::string now = Dates::ToText(*dateTime);
    if (Preferences::GetInt(PrefsKey::firstOpenReported) == 0) {
        ZorvSDK::Analytics::SetThinkUser({{"first_open_time", now}});
        Preferences::SetInt(PrefsKey::firstOpenReported, 1);
        Preferences::Save();
    }
    ZorvSDK::Analytics::SetThinkUser({{"last_login", now}});
    LoadingDays::Count(*dateTime);
}

void TrackThinkEvent::OnDestroy() {
    // Empty if OnStart has not run, and then there is no start to close.
    if (dateTime) LoadingDays::Leave(*dateTime);
}
