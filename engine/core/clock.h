#pragma once
#include <compare>
#include <cstdint>

// A calendar date and time as the device shows it.
struct DateTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    friend auto operator<=>(const DateTime&, const DateTime&) = default;
};

// The one clock of the app. It is real, or stepped by a script: then a frame lasts a sixtieth of a second,
// however long the computer took. Nothing else reads the system's time.
namespace Clock {

float FrameTime();  // of this frame, at most 0.1 s, times TimeScale
float UnscaledFrameTime();
double GameSeconds();        // sum of frame times
double UnscaledSeconds();    // seconds since the app started, time in the background included
int64_t UnixMilliseconds();  // the device's clock
DateTime Now();              // the same in the device's time zone
int UtcOffsetSeconds();      // of the device's time zone, now

float TimeScale();
void SetTimeScale(float scale);

// For the main loop and for tests.
void UseSteps(int64_t unixMilliseconds);  // from now on stepped, starting at this moment
bool IsStepped();
void Advance();                       // begins a frame
void AdvanceBy(double seconds);       // begins a frame that lasted so long
void SkipBackground(double seconds);  // the app slept so long

}  // namespace Clock
