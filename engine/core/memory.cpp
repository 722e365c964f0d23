#include "engine/core/memory.h"

#include <fcntl.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <atomic>
#include <climits>
#include <cstdint>
#include <cstdio>

#include "engine/core/task.h"

#ifdef M_MMAP_MAX

namespace {

constexpr double budget = 325;        // megabytes
constexpr double worthTheWhile = 25;  // of them unused

bool reuses = false;
std::atomic<bool> givesBack = false;
std::atomic<double> besidesHeap = 0;  // the program itself, its libraries and stacks

double NotInUse() {
    return Memory::ResidentMegabytes() - static_cast<double>(mallinfo2().uordblks) / 1e6 - besidesHeap;
}

// The caller is the one to do it.
bool MustGiveBack() {
    return reuses && !givesBack && Memory::ResidentMegabytes() > budget && NotInUse() > worthTheWhile &&
           !givesBack.exchange(true);
}

void GiveBack() {
    malloc_trim(0);
    besidesHeap = besidesHeap + NotInUse();
    givesBack = false;
}

}  // namespace

void Memory::ReuseLargeBlocks() {
    reuses = mallopt(M_MMAP_MAX, 0) == 1;  // not under the sanitizers
    if (!reuses) return;
    mallopt(M_ARENA_MAX, 1);  // workers decode what the main thread frees
    mallopt(M_TRIM_THRESHOLD, INT_MAX);
}

void Memory::KeepWithinBudget() {
    if (MustGiveBack()) Workers::Run(GiveBack);
}

void Memory::MakeRoom() {
    if (MustGiveBack()) GiveBack();
}

#else

void Memory::ReuseLargeBlocks() {}
void Memory::KeepWithinBudget() {}
void Memory::MakeRoom() {}

#endif

void Memory::UseLargePages(void* block, size_t size) {
#ifdef MADV_HUGEPAGE
    constexpr size_t large = size_t{2} << 20;
    const auto start = reinterpret_cast<uintptr_t>(block);
    const uintptr_t first = (start + large - 1) / large * large, end = (start + size) / large * large;
    if (end > first) madvise(reinterpret_cast<void*>(first), end - first, MADV_HUGEPAGE);
#endif
}

double Memory::ResidentMegabytes() {
    static const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
    char text[128] = {};
    long pages = 0;
    if (pread(file, text, sizeof text - 1, 0) <= 0 || std::sscanf(text, "%*s %ld", &pages) != 1) return 0;
    return static_cast<double>(pages * sysconf(_SC_PAGESIZE)) / 1e6;
}
