#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "engine/core/object.h"

class Component;
struct RoutineRun;

// Work spread over frames. A method of a component returns Routine and waits with co_await:
//
//     Routine Reveal() {
//         co_await Seconds(0.3f);
//         star->SetActive(true);
//         co_await Until([this] { return star->HasLanded(); });
//         co_await CountUp();            // another routine: its first step runs at once too
//     }
//     ...
//     StartRoutine(Reveal());
//
// It ends at its next wait once its component is destroyed or its node is switched off.
class Routine {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    explicit Routine(Coroutine coroutine) : coroutine(coroutine) {}
    Routine(Routine&& other) noexcept : coroutine(std::exchange(other.coroutine, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (coroutine) coroutine.destroy();
    }

    // Awaiting a routine runs it inside the one that waits.
    bool await_ready() const { return !coroutine; }
    Coroutine await_suspend(Coroutine outer);
    void await_resume();

private:
    friend struct RoutineRun;
    Coroutine coroutine;
};

// A started routine. Stopping one that has ended is harmless.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}
    void Stop();
    bool IsRunning() const;

private:
    std::shared_ptr<RoutineRun> run;
};

// What a routine waits for; looked at once a frame.
struct Wait {
    enum class Turn { Frame, FixedStep, EndOfFrame } turn = Turn::Frame;
    std::function<bool()> done;  // none: the next turn will do

    bool await_ready() const { return false; }
    void await_suspend(Routine::Coroutine waiting);
    void await_resume() const {}
};

Wait Seconds(float gameSeconds);
inline Wait NextFrame() { return {}; }
inline Wait EndOfFrame() { return {Wait::Turn::EndOfFrame, {}}; }
inline Wait FixedStep() { return {Wait::Turn::FixedStep, {}}; }
inline Wait Until(std::function<bool()> condition) { return {Wait::Turn::Frame, std::move(condition)}; }

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    Coroutine outer;
    std::exception_ptr error;

    Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Last {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Coroutine ended) noexcept;
        void await_resume() noexcept {}
    };
    Last final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
};

namespace Routines {

RoutineHandle Start(Component* owner, Routine routine);
void StopAllOf(const Component* owner);
void Run(Wait::Turn turn);  // the main loop's step

}  // namespace Routines

// Delayed calls. They run while their owner lives, even when it is switched off.
namespace Timers {

void Add(const Object* owner, float seconds, std::function<void()> call, std::string name = "");
void Cancel(const Object* owner, const std::string& name);
void Run();

}  // namespace Timers
