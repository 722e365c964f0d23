/*
 * Tells when a frame should stop sending, by the time passed or, on a stepped clock, by the bytes
 * sent.
 */
#include "engine/draw/sending_time.h"

#include <limits>

#include "engine/core/clock.h"

SendingTime::SendingTime(int milliseconds) : length(milliseconds) {}

SendingTime SendingTime::Unlimited() { return SendingTime(std::numeric_limits<int>::max()); }

bool SendingTime::IsUp() const {
    // Whole megabytes count: a length of 8 is up at 8388608 bytes.
    if (Clock::IsStepped()) return bytesSent >> 20 >= static_cast<size_t>(length.count());
    return Steady::now() - begun >= length;
}
