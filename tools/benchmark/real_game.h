#pragma once
#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <functional>
#include <vector>

#include "app/app.h"
#include "app/command_line.h"
#include "engine/core/memory.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"

// What the benchmarks that play the real game share.

// Processor time in milliseconds, so that other programs disturb little.
inline double MainThreadTime() {
    std::timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// Of all threads but those that stand in for a graphics card.
inline double OwnTime() {
    double all = 0;
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::string name;
        double nanoseconds = 0;
        std::ifstream(thread.path() / "comm") >> name;
        std::ifstream(thread.path() / "schedstat") >> nanoseconds;
        if (!name.starts_with("llvmpipe")) all += nanoseconds * 1e-6;
    }
    return all;
}

inline double HeapMegabytes() {
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
}

inline double Middle(std::vector<double> all) {
    std::ranges::sort(all);
    return all[all.size() / 2];
}

inline constexpr int64_t benchmarkDay = 1'769'594'400'000;  // for a stepped clock; no festival

inline std::string NewProfile() {
    std::string folder = (std::filesystem::temp_directory_path() / "benchmarkXXXXXX").string();
    return mkdtemp(folder.data());
}

// Meets no advert, and is a new player unless the line names a profile. Gives the program's exit status:
// 1 when `play` throws.
inline int PlayRealGame(CommandLine line, const std::function<void()>& play) {
    const std::string ownProfile = line.profile.empty() ? NewProfile() : "";
    if (!ownProfile.empty()) line.profile = ownProfile;
    line.headless = true;
    line.seed = 1;
    Settings::Set("adverts", "none");
    const int status = RunApp(line, [&] {
        Preferences::SetInt("game1_tuto_finished", 1);
        try {
            play();
            return 0;
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            return 1;
        }
    });
    if (!ownProfile.empty()) std::filesystem::remove_all(ownProfile);
    return status;
}
