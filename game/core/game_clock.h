#pragma once
#include <string_view>

#include "engine/core/clock.h"

// The game's two clocks. The start clock runs from the device's time at the start of the app and ignores
// later changes of it; the game clock follows the resource server, once that has told its time.
namespace Fun {

DateTime GetServerDate();  // the start clock
DateTime Now();            // the game clock

void StartClock();  // begins the start clock; until then both are the device's
void SetServerTime(const DateTime& time);
bool HasServerTime();

DateTime ObjToDateTime(std::string_view text);  // the start clock's time when the text tells none
int TimeCycle(const DateTime& time, int size);  // a number for every `size` seconds: 86400 counts days

}  // namespace Fun

namespace CommonTools {

int SecondsFrom2000(const DateTime& time);
int GetSeconds(const DateTime& startTime, const DateTime& endTime);  // never less than 0

}  // namespace CommonTools
