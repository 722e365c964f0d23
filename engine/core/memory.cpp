#include "engine/core/memory.h"

#include <fcntl.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <climits>
#include <cstdio>

#include "engine/core/task.h"

namespace {

constexpr double budget = 325;        // megabytes
constexpr double worthTheWhile = 15;  // of growth, where giving back didn't get under the budget

bool reuses = false;
double limit = budget;
std::atomic<bool> givesBack = false;

[[maybe_unused]] void GiveBack() {
    malloc_trim(0);
    limit = std::max(budget, Memory::ResidentMegabytes() + worthTheWhile);
    givesBack = false;
}

}  // namespace

void Memory::ReuseLargeBlocks() {
#ifdef M_MMAP_MAX
    reuses = mallopt(M_MMAP_MAX, 0) == 1;  // not under the sanitizers
    if (!reuses) return;
    mallopt(M_ARENA_MAX, 1);  // workers decode what the main thread frees
    mallopt(M_TRIM_THRESHOLD, INT_MAX);
#endif
}

void Memory::KeepWithinBudget() {
#ifdef M_MMAP_MAX
    if (!reuses || givesBack || ResidentMegabytes() <= limit) return;
    givesBack = true;
    Workers::Run(GiveBack);
#endif
}

double Memory::ResidentMegabytes() {
    static const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
    char text[128] = {};
    long pages = 0;
    if (pread(file, text, sizeof text - 1, 0) <= 0 || std::sscanf(text, "%*s %ld", &pages) != 1) return 0;
    return static_cast<double>(pages * sysconf(_SC_PAGESIZE)) / 1e6;
}
