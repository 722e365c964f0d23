#pragma once
#include <sys/resource.h>
#include <unistd.h>

#include <fstream>

#include "engine/core/task.h"

// Meanwhile the system hands out small pieces only.
class ShortOfMemory {
public:
    ShortOfMemory() {
        constexpr rlim_t small = 8 << 20;
        // A thread that begins wants memory too.
        for (int i = 0; i < 8; i++) Workers::Run([] { usleep(50000); });
        while (Workers::Busy()) usleep(1000);
        rlim_t pages = 0;
        std::ifstream("/proc/self/statm") >> pages;
        getrlimit(RLIMIT_AS, &before);
        const rlimit tight{pages * static_cast<rlim_t>(sysconf(_SC_PAGESIZE)) + small, before.rlim_max};
        setrlimit(RLIMIT_AS, &tight);
    }
    ~ShortOfMemory() { setrlimit(RLIMIT_AS, &before); }

private:
    rlimit before{};
};
