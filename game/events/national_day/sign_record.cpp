/*
 * Keeps the signed days in one string and finds a date by searching for its text, so dates must be
 * written alike.
 */
#include "game/events/national_day/sign_record.h"

#include "game/core/saves/mirrored.h"

namespace SignRecord {

std::string Stored() { return Mirrored::signedDays.Stored(); }

bool Has(const std::string& date) {
    const auto holds = [&](const std::string& record) { return record.find(date) != std::string::npos; };
    return holds(Mirrored::signedDays.Get()) || holds(Stored());
}

// "|2026-10-01" becomes "|2026-10-01|2026-10-02".
void Add(const std::string& date) { Mirrored::signedDays.Set(Stored() + "|" + date); }

}  // namespace SignRecord
