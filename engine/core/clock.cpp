/*
 * Keeps the time since the start and moves it on once a frame, by what was measured or, when
 * stepped, by a fixed sixtieth of a second. Game time adds up the same frames, capped and scaled.
 * The date is computed from the time since the start when stepped, and asked of the system
 * otherwise.
 */
#include "engine/core/clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace {

constexpr double longestFrame = 0.1, step = 1.0 / 60;

// Since the device was switched on. Unlike a steady clock it doesn't stop while the device sleeps.
double SecondsAwakeOrAsleep() {
    std::timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

struct State {
    bool stepped = false;
    int64_t startUnix = 0;  // of the stepped clock
    double frame = 0, game = 0, sinceStart = 0;
    float scale = 1;
    double start = SecondsAwakeOrAsleep();
};
State state;

}  // namespace

namespace Clock {

float FrameTime() { return static_cast<float>(state.frame) * state.scale; }
float UnscaledFrameTime() { return static_cast<float>(state.frame); }
double GameSeconds() { return state.game; }
double UnscaledSeconds() { return state.sinceStart; }

int64_t UnixMilliseconds() {
    using namespace std::chrono;
    if (state.stepped) return state.startUnix + static_cast<int64_t>(state.sinceStart * 1000);
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

DateTime Now() {
    const std::time_t seconds = static_cast<std::time_t>(UnixMilliseconds() / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    // The system counts years from 1900 and months from 0.
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec};
}

int UtcOffsetSeconds() {
    const std::time_t seconds = static_cast<std::time_t>(UnixMilliseconds() / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    return static_cast<int>(local.tm_gmtoff);
}

float TimeScale() { return state.scale; }
void SetTimeScale(float scale) { state.scale = std::max(0.f, scale); }

void UseSteps(int64_t unixMilliseconds) {
    state.stepped = true;
    // Set back by the time already run: five seconds after the start it lies 5000 ms before the
    // given moment, so the clock reads that moment now.
    state.startUnix = unixMilliseconds - static_cast<int64_t>(state.sinceStart * 1000);
}
bool IsStepped() { return state.stepped; }

void Advance() {
    if (state.stepped) return AdvanceBy(step);
    // Taken from the total rather than from the last frame, so rounding doesn't pile up and time
    // already added by SkipBackground isn't counted twice.
    AdvanceBy(SecondsAwakeOrAsleep() - state.start - state.sinceStart);
}

void AdvanceBy(double seconds) {
    state.sinceStart += seconds;
    // A frame of 2 seconds moves the time since the start by 2 but game time by 0.1 at scale 1.
    state.frame = std::min(seconds, longestFrame);
    state.game += state.frame * state.scale;
}

void SkipBackground(double seconds) {
    // A date can be set back, the time since the start can't.
    if (seconds < 0)
        state.startUnix += static_cast<int64_t>(seconds * 1000);
    else
        state.sinceStart += seconds;
}

}  // namespace Clock
