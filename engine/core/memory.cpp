#include "engine/core/memory.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>

namespace {

constexpr double budget = 335;        // megabytes
constexpr double worthTheWhile = 30;  // of growth, where giving back didn't get under the budget

bool reuses = false;
double limit = budget;

}  // namespace

void Memory::ReuseLargeBlocks() {
#ifdef M_MMAP_MAX
    constexpr int mostUnusedBytes = 128 << 20;
    reuses = mallopt(M_MMAP_MAX, 0) == 1;
    mallopt(M_ARENA_MAX, 1);  // workers decode what the main thread frees
    mallopt(M_TRIM_THRESHOLD, mostUnusedBytes);
#endif
}

void Memory::KeepWithinBudget() {
#ifdef M_MMAP_MAX
    if (!reuses || ResidentMegabytes() <= limit) return;
    malloc_trim(0);
    limit = std::max(budget, ResidentMegabytes() + worthTheWhile);
#endif
}

double Memory::ResidentMegabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / 1e6;
}
