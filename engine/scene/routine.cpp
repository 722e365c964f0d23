/*
 * Spreads work over frames with coroutines and makes delayed calls, both from lists that are gone
 * through turn by turn. Start lists a run and takes its first step at once; later Routines::Run
 * resumes the innermost waiting coroutine when its turn has come and its condition holds. Waits
 * and nested routines find their run through a pointer handed from promise to promise. Stopping
 * sets a flag, and the sweep at the end of Routines::Run drops the run from the list.
 */
#include "engine/scene/routine.h"

#include <algorithm>
#include <vector>

#include "engine/core/clock.h"
#include "engine/scene/node.h"

struct RoutineRun {
    RoutineRun(Component* owner, Routine routine) : owner(owner), routine(std::move(routine)) {}

    // One step: until the next wait, the end or an error.
    void Step() {
        wait = {};
        lastStep = Clock::UnscaledSeconds();
        const std::coroutine_handle<> next = leaf;
        inside = true;
        next.resume();
        inside = false;
        if (ended) ReportError();
    }

    void Begin() {
        // initial_suspend has held the body back so far, so this pointer is in place before the
        // first co_await reads it.
        routine.coroutine.promise().run = this;
        leaf = routine.coroutine;
        Step();
    }

    void ReportError() {
        // An inner routine's error is thrown again in the one that awaits it, so what nobody
        // catches arrives in the outermost promise.
        if (!routine.coroutine.promise().error) return;
        Guarded([&] { return (owner ? owner->node->Path() : std::string("gone")) + " routine"; },
                [&] { std::rethrow_exception(routine.coroutine.promise().error); });
    }

    Ref<Component> owner;
    Routine routine;
    std::coroutine_handle<> leaf;  // the innermost routine, which is waiting
    Wait wait;
    double lastStep = 0;  // the time of the frame in which it ran last
    bool ended = false;
    bool inside = false;  // running right now: it may stop itself, but not free its own frame
};

namespace {

std::vector<std::shared_ptr<RoutineRun>>& Running() {
    // Kept on the heap and not freed, so that no coroutine frame is destroyed among the statics at
    // exit.
    static auto& running = *new std::vector<std::shared_ptr<RoutineRun>>;
    return running;
}

struct Timer {
    AnyRef owner;
    double due;
    std::function<void()> call;
    std::string name;
};
std::vector<Timer>& Waiting() {
    static auto& waiting = *new std::vector<Timer>;
    return waiting;
}

}  // namespace

Routine::Coroutine Routine::await_suspend(Coroutine outer) {
    coroutine.promise().outer = outer;
    coroutine.promise().run = outer.promise().run;
    return coroutine;
}

void Routine::await_resume() {
    if (coroutine && coroutine.promise().error) std::rethrow_exception(coroutine.promise().error);
}

std::coroutine_handle<> Routine::promise_type::Last::await_suspend(Coroutine ended) noexcept {
    // An inner routine hands control straight back to the one that awaits it, within the same
    // step. The outermost one ends the run and returns to Step.
    if (ended.promise().outer) return ended.promise().outer;
    ended.promise().run->ended = true;
    return std::noop_coroutine();
}

void Wait::await_suspend(Routine::Coroutine waiting) {
    RoutineRun& run = *waiting.promise().run;
    run.leaf = waiting;
    run.wait = *this;
}

Wait Seconds(float gameSeconds) {
    // The 1e-6 absorbs rounding: 0.3f is about 0.300000012 as a double, so a wait begun at 0 would
    // miss a clock that stands at 0.3 and last a frame longer.
    return Until([due = Clock::GameSeconds() + gameSeconds] { return Clock::GameSeconds() >= due - 1e-6; });
}

void RoutineHandle::Stop() {
    if (run) run->ended = true;
}
bool RoutineHandle::IsRunning() const { return run && !run->ended; }

namespace Routines {

RoutineHandle Start(Component* owner, Routine routine) {
    auto run = std::make_shared<RoutineRun>(owner, std::move(routine));
    // Listed first, so that whoever switches the owner off during the first step also ends the routine.
    Running().push_back(run);
    run->Begin();
    // On a node that is switched off, a routine gets its first step and no more.
    if (!run->ended && !owner->node->IsActive()) run->ended = true;
    return RoutineHandle(run);
}

void StopAllOf(const Component* owner) {
    // Marks without erasing, because a step may call this while Run is going through the list.
    for (const auto& run : Running())
        if (run->owner == owner) run->ended = true;
}

void Run(Wait::Turn turn) {
    auto& running = Running();
    const size_t count = running.size();  // those started meanwhile had their step already
    for (size_t i = 0; i < count; i++) {
        // An index and a shared copy, since a step may start routines and so move the list's
        // storage.
        const std::shared_ptr<RoutineRun> run = running[i];
        if (run->ended || run->inside || run->wait.turn != turn) continue;
        // Started earlier in this frame, by a touch or a hook: its next frame hasn't come yet.
        if (turn == Wait::Turn::Frame && run->lastStep == Clock::UnscaledSeconds()) continue;
        if (!run->owner) {
            run->ended = true;
            continue;
        }
        bool ready = true;
        if (run->wait.done &&
            !Guarded([] { return std::string("routine's condition"); }, [&] { ready = run->wait.done(); }))
            run->ended = true;
        if (ready && !run->ended) run->Step();
    }
    // The frame is freed here unless a RoutineHandle still shares the run.
    std::erase_if(running, [](const auto& run) { return run->ended && !run->inside; });
}

}  // namespace Routines

namespace Timers {

void Add(const Object* owner, float seconds, std::function<void()> call, std::string name) {
    Waiting().push_back({AnyRef(owner), Clock::GameSeconds() + seconds, std::move(call), std::move(name)});
}

void Cancel(const Object* owner, const std::string& name) {
    std::erase_if(Waiting(),
                  [&](const Timer& timer) { return timer.owner.Target() == owner && timer.name == name; });
}

void Run() {
    auto& waiting = Waiting();
    std::vector<Timer> due;
    for (size_t i = 0; i < waiting.size();) {
        if (waiting[i].due > Clock::GameSeconds() + 1e-6) {
            i++;
            continue;
        }
        // The next timer slides into place i, so i stays. With dues 3, 1, 2 at time 2, the last
        // two are taken.
        due.push_back(std::move(waiting[i]));
        waiting.erase(waiting.begin() + static_cast<std::ptrdiff_t>(i));
    }
    // Calls with the same due time keep the order in which they were added.
    std::stable_sort(due.begin(), due.end(), [](const Timer& a, const Timer& b) { return a.due < b.due; });
    for (const Timer& timer : due)
        if (timer.owner.Target()) Guarded([&] { return "delayed call " + timer.name; }, timer.call);
}

}  // namespace Timers

void Node::DestroyAfter(float seconds) {
    // The bare `this` is enough: the node is also the timer's owner, and Timers::Run looks whether
    // that still lives before it calls.
    Timers::Add(this, seconds, [this] { Destroy(); });
}
