#pragma once
#include <string>
#include <string_view>

#include "engine/core/clock.h"

// The start clock runs from the device's time at the start of the app and ignores later changes of it.
namespace XMLRoot {
void InitXml();  // begins it; until then it is the device's
}

// The game clock follows the resource server, once that has told its time; until then it is the device's.
namespace FunManager {

enum TimeSource { DeviceTime = 0, ServerTime = 1 };

void SetServerTime(TimeSource type, const DateTime& time);
DateTime GetServerDateTime();
TimeSource TimeType();

}  // namespace FunManager

namespace Fun {

DateTime GetServerDate();  // the start clock
DateTime Now();            // the game clock

DateTime ObjToDateTime(std::string_view text);   // the start clock's time when the text tells none
std::string DateTime2Str(const DateTime& time);  // "yyyy-MM-dd HH:mm:ss"
int TimeCycle(const DateTime& time, int size);   // a number for every `size` seconds: 86400 counts days
std::string showHMS(int seconds);                // "01:02:05"

}  // namespace Fun

namespace CFunc {
using Fun::DateTime2Str, Fun::ObjToDateTime;
}

namespace CommonTools {

int SecondsFrom2000(const DateTime& time);
int GetSeconds(const DateTime& startTime, const DateTime& endTime);  // never less than 0

}  // namespace CommonTools
