/*
 * Turns date-times into one count of seconds since 0001-01-01 and back, and reads and writes them
 * as text. AddSeconds goes through that count, so carrying over months and leap years is left to
 * chrono. Parse tries the web reply form first and the plain form second, and writes to its caller
 * only after IsReal has agreed. Days and Seconds make no such check and rely on being given real
 * dates.
 */
#include "game/core/tools/dates.h"

#include <array>
#include <chrono>
#include <cstdio>

#include "engine/core/format.h"

namespace Dates {

using namespace std::chrono;

// chrono counts from 1970-01-01, so this is -719162; subtracting it makes 0001-01-01 day 0.
static constexpr int64_t dayOfYearOne = sys_days(year(1) / 1 / 1).time_since_epoch().count();

std::string ToText(const DateTime& t) {
    return Format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", t.year, t.month, t.day, t.hour, t.minute, t.second);
}

int64_t Days(const DateTime& t) {
    const year_month_day date{year(t.year), month(static_cast<unsigned>(t.month)),
                              day(static_cast<unsigned>(t.day))};
    return sys_days(date).time_since_epoch().count() - dayOfYearOne;
}

int64_t Seconds(const DateTime& t) { return Days(t) * 86400 + t.hour * 3600 + t.minute * 60 + t.second; }

DateTime FromSeconds(int64_t total) {
    // Division cuts towards zero, so a negative total with a remainder needs one day less. For -1
    // this gives day -1 and a rest of 86399, which is 23:59:59 of the day before.
    const int64_t days = total / 86400 - (total % 86400 < 0);
    const int rest = static_cast<int>(total - days * 86400);
    const year_month_day date{sys_days(std::chrono::days(days + dayOfYearOne))};
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            rest / 3600,
            rest / 60 % 60,
            rest % 60};
}

DateTime AddSeconds(const DateTime& time, int64_t seconds) { return FromSeconds(Seconds(time) + seconds); }

// ok() knows the lengths of months and the leap years: 2024-02-29 passes, 2023-02-29 doesn't.
static bool IsReal(const DateTime& t) {
    const year_month_day date{year(t.year), month(static_cast<unsigned>(t.month)),
                              day(static_cast<unsigned>(t.day))};
    return t.year >= 1 && t.year <= 9999 && date.ok() && t.hour >= 0 && t.hour < 24 && t.minute >= 0 &&
           t.minute < 60 && t.second >= 0 && t.second < 60;
}

// Reads a text like "Tue, 05 Mar 2024 10:20:30 GMT". %n isn't counted among the six values and is
// reached only after "GMT" has matched, so an end still at 0 means that the zone was missing.
static bool ParseWebForm(const std::string& text, DateTime& t) {
    char name[4] = "";
    int end = 0;
    if (std::sscanf(text.c_str(), "%*[A-Za-z], %d %3s %d %d:%d:%d GMT%n", &t.day, name, &t.year, &t.hour,
                    &t.minute, &t.second, &end) != 6 ||
        end == 0)
        return false;
    const std::string_view names = "JanFebMarAprMayJunJulAugSepOctNovDec";
    const size_t at = names.find(name);
    // A month's name begins at a multiple of 3: "Mar" is at 6 and gives 6 / 3 + 1 = 3. "anF" is
    // found as well, at 1, and is refused here.
    if (at == names.npos || at % 3 != 0) return false;
    t.month = static_cast<int>(at / 3) + 1;
    return true;
}

bool Parse(std::string_view given, DateTime& time) {
    const size_t from = given.find_first_not_of(" \t\r\n"), to = given.find_last_not_of(" \t\r\n");
    if (from == given.npos) return false;
    const std::string text(given.substr(from, to - from + 1));

    DateTime t;
    if (ParseWebForm(text, t)) {
        if (!IsReal(t)) return false;
        time = AddSeconds(t, Clock::UtcOffsetSeconds());
        return true;
    }
    // The failed attempt at the web form may have filled some parts already, so the plain form
    // starts afresh.
    t = {};
    int dateEnd = 0, end = 0;
    if (std::sscanf(text.c_str(), "%d%*1[-/]%d%*1[-/]%d%n", &t.year, &t.month, &t.day, &dateEnd) != 3)
        return false;
    const char* rest = text.c_str() + dateEnd;
    // With a date alone the rest is empty and no time is read. "10:20" yields only two of three
    // values here and goes on to the form without seconds.
    if (*rest && std::sscanf(rest, "%*1[ T]%d:%d:%d%n", &t.hour, &t.minute, &t.second, &end) != 3) {
        t.second = end = 0;
        if (std::sscanf(rest, "%*1[ T]%d:%d%n", &t.hour, &t.minute, &end) != 2) return false;
    }
    // `end` is where the time stopped, or 0 after a date alone; a sign left over there makes the
    // whole text invalid.
    if (rest[end] || !IsReal(t)) return false;
    time = t;
    return true;
}

}  // namespace Dates
