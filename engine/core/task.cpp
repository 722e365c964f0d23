/*
 * Carries work between threads: jobs queue for a small pool, and posted calls wait in a list until
 * the main loop runs them. Each side has its own mutex and releases it before running a job or
 * call, so these may themselves post or queue more. A standard exception in one is logged as a
 * fault and the next still runs.
 */
#include "engine/core/task.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

struct Posts {
    std::mutex mutex;
    std::vector<std::function<void()>> waiting;
};
Posts& AllPosts() {
    static Posts& posts = *new Posts;
    return posts;
}

// A few threads for decoding and files. Jobs end by posting to the main thread.
struct Pool {
    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::function<void()>> jobs;
    std::vector<std::thread> threads;
    // Counts waiting and running jobs; it falls only after a job has returned, when whatever the
    // job posted is already in the list.
    int busy = 0;
    bool stopping = false;

    void Work() {
        std::unique_lock lock(mutex);
        while (true) {
            wake.wait(lock, [&] { return stopping || !jobs.empty(); });
            // Stopping goes before waiting jobs: they stay queued until a later Run starts new
            // threads.
            if (stopping) return;
            const auto job = std::move(jobs.front());
            jobs.pop_front();
            lock.unlock();
            Guarded([] { return std::string("background work"); }, job);
            lock.lock();
            busy--;
        }
    }
};
Pool& ThePool() {
    static Pool& pool = *new Pool;
    return pool;
}

}  // namespace

namespace MainThread {

void Post(std::function<void()> call) {
    std::lock_guard lock(AllPosts().mutex);
    AllPosts().waiting.push_back(std::move(call));
}

void Run() {
    std::vector<std::function<void()>> now;
    {
        std::lock_guard lock(AllPosts().mutex);
        // Calls posted while these run wait for the next step.
        now.swap(AllPosts().waiting);
    }
    for (const auto& call : now) Guarded([] { return std::string("posted call"); }, call);
}

}  // namespace MainThread

namespace Workers {

void Run(std::function<void()> work) {
    Pool& pool = ThePool();
    std::lock_guard lock(pool.mutex);
    if (pool.threads.empty()) {
        pool.stopping = false;
        const unsigned cores = std::thread::hardware_concurrency();
        // 2 cores give 3 threads, 16 give 6; an unknown count, reported as 0, gives 3.
        for (unsigned i = 0; i < std::clamp(cores, 4u, 7u) - 1; i++)
            pool.threads.emplace_back([&pool] { pool.Work(); });
    }
    pool.jobs.push_back(std::move(work));
    pool.busy++;
    pool.wake.notify_one();
}

int Busy() {
    std::lock_guard lock(ThePool().mutex);
    return ThePool().busy;
}

void Stop() {
    Pool& pool = ThePool();
    {
        std::lock_guard lock(pool.mutex);
        pool.stopping = true;
    }
    // The mutex is free by now, as each worker needs it to wake up and leave.
    pool.wake.notify_all();
    for (std::thread& thread : pool.threads) thread.join();
    pool.threads.clear();
}

}  // namespace Workers
