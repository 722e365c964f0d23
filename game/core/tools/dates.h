#pragma once
#include <string>
#include <string_view>

#include "engine/core/clock.h"

// Calendar arithmetic and the one way dates are written: "yyyy-MM-dd HH:mm:ss". Date-times carry no zone.
namespace Dates {

std::string ToText(const DateTime& time);
// Also a date alone, '/' between its parts, single digits, and the form of web replies, which is turned from
// GMT to the device's time. False leaves the time as it was.
bool Parse(std::string_view text, DateTime& time);

int64_t Seconds(const DateTime& time);  // since 0001-01-01
DateTime FromSeconds(int64_t seconds);
int64_t Days(const DateTime& time);
DateTime AddSeconds(const DateTime& time, int64_t seconds);

}  // namespace Dates
