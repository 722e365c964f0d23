/*
 * Books the income that one advert reports as JSON. Its eCPM goes into the value of the player's
 * first day and, for interstitials and rewarded videos, into a count and a total of their own. The
 * sums live in Preferences, and each new one is reported through KeyEventMgr.
 */
#include "game/platform/adverts/advert_books.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/json.h"
#include "game/platform/reports/key_event_mgr.h"

namespace {

constexpr int64_t firstDay = 86400;
// The first day is kept in hundredths of the local currency; an eCPM is the price of a thousand adverts.
constexpr float exchangeRate = 6.5f, hundredths = 100;

void AddToFirstDay(float ecpm) {
    DateTime installed;
    if (!Dates::Parse(Preferences::GetString(PrefsKey::LTV0_Time), installed)) return;
    // The first day is the 86400 seconds after the install time, not a calendar day.
    if (Dates::Seconds(Clock::Now()) - Dates::Seconds(installed) > firstDay) return;
    // An eCPM of 120 adds 120 / 1000 * 6.5 * 100 = 78. The report below undoes rate and
    // hundredths: 78 / 100 / 6.5 = 0.12.
    const float value = Preferences::GetFloat("ltv0") + ecpm / 1000 * exchangeRate * hundredths;
    Preferences::SetFloat("ltv0", value);
    Preferences::Save();
    KeyEventMgr::KeyEvents("ltv_0", value / hundredths / exchangeRate, -1);
}

void AddToTotal(float ecpm, const char* countKey, const char* totalKey, const char* event) {
    const int count = Preferences::GetInt(countKey) + 1;
    // The total sums eCPMs, not the price of single adverts: 300 and an advert of 120 make 420.
    const float total = Preferences::GetFloat(totalKey) + ecpm;
    Preferences::SetInt(countKey, count);
    Preferences::SetFloat(totalKey, total);
    KeyEventMgr::KeyEvents(event, total, count);
}

}  // namespace

void AdvertBooks::Impression(std::string data) {
    Log::Write("获取到的ecpm" + data);
    const Json advert = ParseJson(data);
    // Data without an eCPM is dropped before anything is booked.
    if (!advert.is_object() || !advert.contains("ecpm")) return;
    const float ecpm = static_cast<float>(NumberIn(advert, "ecpm"));
    // This comes before the kind is looked at, so adverts of other kinds count for the first day
    // too.
    AddToFirstDay(ecpm);
    const std::string kind = TextIn(advert, "adtype");
    if (kind == "inter") {
        Log::Write(Format("inter ecpm: {}", ecpm));
        AddToTotal(ecpm, "interIndex", "totalEcpm", "inter_ecpm");
    } else if (kind == "reward") {
        AddToTotal(ecpm, "rewardIndex", "rewardtotalEcpm", "reward_ecpm");
    }
}
