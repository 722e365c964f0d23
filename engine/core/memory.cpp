#include "engine/core/memory.h"

#include <fcntl.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <climits>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <new>
#include <vector>

#include "engine/core/task.h"

static constexpr size_t largePage = size_t{2} << 20;
static size_t InLargePages(size_t size) { return (size + largePage - 1) / largePage * largePage; }

// The system then hands memory out in few pieces instead of thousands, where it can.
static void AskForLargePages(void* block, size_t size) {
#ifdef MADV_HUGEPAGE
    const auto start = reinterpret_cast<uintptr_t>(block);
    const uintptr_t first = InLargePages(start), end = (start + size) / largePage * largePage;
    if (end > first) madvise(reinterpret_cast<void*>(first), end - first, MADV_HUGEPAGE);
#endif
}

namespace {

// The next picture takes the last one's, if it fits.
constexpr size_t mostFree = size_t{16} << 20;
struct LargeBlock {
    void* start;
    size_t size;
    bool isTaken;
};
struct LargeOnes {
    std::mutex lock;
    std::vector<LargeBlock> blocks;  // those that came back last stand last
    std::atomic<size_t> taken = 0;   // bytes

    void* TakeFree(size_t size) {
        const std::lock_guard hold(lock);
        LargeBlock* best = nullptr;
        for (LargeBlock& each : blocks)
            if (!each.isTaken && each.size >= size && each.size <= 2 * size &&
                (!best || each.size < best->size))
                best = &each;
        if (!best) return nullptr;
        best->isTaken = true;
        taken += best->size;
        return best->start;
    }
    void KeepFree(size_t most) {
        size_t free = 0;
        for (const LargeBlock& each : blocks) free += each.isTaken ? 0 : each.size;
        std::erase_if(blocks, [&](const LargeBlock& each) {
            if (each.isTaken || free <= most) return false;
            free -= each.size;
            munmap(each.start, each.size);
            return true;
        });
    }
};
LargeOnes& large = *new LargeOnes;  // never destroyed: pictures of static duration come back after main()

constexpr double most = 380;  // megabytes: what is hidden must go

}  // namespace

#ifdef M_MMAP_MAX

namespace {

// Megabytes: with fewer nothing goes back, and of those no less at a time. What is about to be taken again
// isn't worth the time unless it is much.
constexpr double budget = 280, leastToGive = 15, leastInHaste = 40;
bool reuses = false;
std::atomic<bool> givesBack = false;
std::atomic<double> besidesHeap = 0;  // the program itself, its libraries and stacks

double NotInUse() {
    const double taken = static_cast<double>(mallinfo2().uordblks + large.taken) / 1e6;
    return Memory::ResidentMegabytes() - taken - besidesHeap;
}

// The system hands out the heap's end in large pages once it is told to, which costs a fraction. So that end
// is kept far ahead of what is used.
void ExtendHeap() {
    constexpr size_t ahead = size_t{64} << 20;
    static std::atomic<char*> lastEnd = nullptr;
    if (lastEnd == sbrk(0)) return;
    void* volatile block = std::malloc(ahead);  // moves it, and touches nothing
    std::free(block);
    char* const end = static_cast<char*>(sbrk(0));
    lastEnd = end;
    AskForLargePages(end - ahead, ahead);
}

// The caller is the one to do it.
bool MustGiveBack(double least) {
    return reuses && !givesBack && Memory::ResidentMegabytes() > budget && NotInUse() > least &&
           !givesBack.exchange(true);
}

void GiveBack() {
    {
        const std::lock_guard hold(large.lock);
        large.KeepFree(0);
    }
    malloc_trim(0);
    ExtendHeap();
    besidesHeap = besidesHeap + NotInUse();
    givesBack = false;
}

}  // namespace

void Memory::ReuseLargeBlocks() {
    reuses = mallopt(M_MMAP_MAX, 0) == 1;  // not under the sanitizers
    if (!reuses) return;
    mallopt(M_ARENA_MAX, 1);  // workers decode what the main thread frees
    mallopt(M_TRIM_THRESHOLD, INT_MAX);
    ExtendHeap();
}

void Memory::KeepWithinBudget() {
    if (reuses) ExtendHeap();
    if (MustGiveBack(leastToGive)) Workers::Run(GiveBack);
}

void Memory::MakeRoom() {
    if (MustGiveBack(leastInHaste)) GiveBack();
}

bool Memory::IsShort() { return reuses && ResidentMegabytes() > most; }

#else

bool Memory::IsShort() { return ResidentMegabytes() > most; }
void Memory::ReuseLargeBlocks() {}
void Memory::KeepWithinBudget() {}
void Memory::MakeRoom() {}

#endif

void* Memory::Take(size_t size) {
    if (size < largePage) return ::operator new(size);
    const size_t whole = InLargePages(size);
    if (void* const free = large.TakeFree(whole)) return free;
    void* const start = mmap(nullptr, whole, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (start == MAP_FAILED) throw std::bad_alloc();
    AskForLargePages(start, whole);
    const std::lock_guard hold(large.lock);
    large.blocks.push_back({start, whole, true});
    large.taken += whole;
    return start;
}

void Memory::Return(void* block, size_t size) {
    if (size < largePage) return ::operator delete(block);
    const std::lock_guard hold(large.lock);
    const auto returned = std::ranges::find(large.blocks, block, &LargeBlock::start);
    returned->isTaken = false;
    large.taken -= returned->size;
    std::rotate(returned, returned + 1, large.blocks.end());
    large.KeepFree(mostFree);
}

double Memory::ResidentMegabytes() {
    static const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
    char text[128] = {};
    long pages = 0;
    if (pread(file, text, sizeof text - 1, 0) <= 0 || std::sscanf(text, "%*s %ld", &pages) != 1) return 0;
    return static_cast<double>(pages * sysconf(_SC_PAGESIZE)) / 1e6;
}
