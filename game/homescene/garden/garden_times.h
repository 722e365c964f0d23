#pragma once
#include <cstdint>

// Moments that the garden remembers among the preferences, by the device's clock. One that is missing, can't
// be read or lies in the future becomes now: nothing is earned by it, and nothing stops for good.
namespace GardenTimes {

void SetToNow(const char* key);
void Advance(const char* key, int64_t seconds);
int64_t SecondsSince(const char* key);
int64_t DaysSince(const char* key);  // by the calendar

}  // namespace GardenTimes
