#pragma once
#include <chrono>
#include <cstddef>

// How long a frame goes on sending pictures to the graphics card. On a stepped clock, whose frames always
// come out the same, a megabyte counts as a millisecond.
class SendingTime {
public:
    explicit SendingTime(int milliseconds);
    static SendingTime Unlimited();

    bool IsUp() const;
    void Sent(size_t bytes) { bytesSent += bytes; }

private:
    using Steady = std::chrono::steady_clock;
    std::chrono::milliseconds length;
    Steady::time_point begun = Steady::now();
    size_t bytesSent = 0;
};
