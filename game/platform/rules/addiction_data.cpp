/*
 * Keeps the player's age answer, the count of failed attempts and the date of the last answer in
 * the preferences, so that they outlast a restart. Each setter saves at once. ForgetYesterday
 * compares the stored date with the server's day and clears the count when they differ, so it has
 * to run before the count is read.
 */
#include "game/platform/rules/addiction_data.h"

#include "engine/files/preferences.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace addictionData {

int getAdult() { return Preferences::GetInt("Adult", Unknown); }

void setAdult(int adult) {
    if (adult == Adult) {
        Preferences::SetInt(PrefsKey::adultReported, 1);
        KeyEventMgr::KeyEvents("authentication_complete", 0, -1);
    }
    TGAEvent::TrackUserUpdateProperty("fcm_chengnian", adult);
    Preferences::SetInt("Adult", adult);
    Preferences::Save();
}

int getVerifyTime() { return Preferences::GetInt("verifyTime"); }
void SetVerifyTime(int count) {
    Preferences::SetInt("verifyTime", count);
    Preferences::Save();
}

std::string getVerifyDate() {
    return Preferences::GetString("verifyDate", Dates::ToText(Fun::GetServerDate()));
}
void saveVerifyDate(const std::string& date) {
    Preferences::SetString("verifyDate", date);
    Preferences::Save();
}

void ForgetYesterday() {
    DateTime last;
    // Any other day clears the count, a later one too. With no date stored, the default is the
    // current time, the days agree and the count stays.
    if (Dates::Parse(getVerifyDate(), last) && Dates::Days(Fun::GetServerDate()) != Dates::Days(last))
        SetVerifyTime(0);
}

}  // namespace addictionData
