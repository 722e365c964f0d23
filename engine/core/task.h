#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/object.h"

// Work that waits for answers (files, requests, pictures) and resumes on the main thread:
//
//     Task<int> LoadLevel(std::string name) {
//         const std::string text = co_await Texts::Load(name);
//         co_return Parse(text);
//     }
//
// It runs at once up to its first wait, whether somebody awaits it or not. A task that is a method of an
// object ends silently at its next wait once that object is destroyed; one that is a free function outlives
// scenes. An error goes to whoever awaits the task, else to the log.

template <class T>
struct TaskState {
    using Value = std::conditional_t<std::is_void_v<T>, char, T>;
    std::optional<Value> value;
    std::exception_ptr error;
    bool told = false;  // somebody has seen the error
    std::vector<std::function<void()>> waiting;

    bool IsDone() const { return value || error; }
    void Finish() {
        const auto now = std::move(waiting);
        waiting.clear();
        for (const auto& resume : now) resume();
    }
    ~TaskState() {
        if (error && !told)
            Guarded([] { return std::string("task"); }, [this] { std::rethrow_exception(error); });
    }
};

// Resumes a waiting coroutine, or frees it when the object it works for is gone.
struct TaskOwner {
    AnyRef object;
    bool owned = false;
    bool IsGone() const { return owned && !object.Target(); }
};

template <class T = void>
class Task {
public:
    struct promise_type;
    Task() = default;
    explicit Task(std::shared_ptr<TaskState<T>> state) : state(std::move(state)) {}

    bool IsDone() const { return state && state->IsDone(); }
    // Calls back when done, at once if it is already; nothing on an error, which then goes to the log.
    void Then(std::function<void()> call) const {
        if (IsDone())
            call();
        else
            state->waiting.push_back(std::move(call));
    }
    T Result() const {
        state->told = true;
        if (state->error) std::rethrow_exception(state->error);
        if constexpr (!std::is_void_v<T>) return *state->value;
    }

    bool await_ready() const { return IsDone(); }
    template <class P>
    void await_suspend(std::coroutine_handle<P> waiting) const {
        state->waiting.push_back([waiting] {
            if (waiting.promise().owner.IsGone())
                waiting.destroy();
            else
                waiting.resume();
        });
    }
    T await_resume() const { return Result(); }

private:
    std::shared_ptr<TaskState<T>> state;
};

template <class T>
struct TaskPromiseBase {
    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();
    TaskOwner owner;

    TaskPromiseBase() = default;
    template <class First, class... Rest>
    explicit TaskPromiseBase(First& first, Rest&...) {
        if constexpr (std::derived_from<std::remove_cv_t<First>, Object>) owner = {AnyRef(&first), true};
    }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void unhandled_exception() {
        state->error = std::current_exception();
        state->Finish();
    }
};

template <class T>
struct Task<T>::promise_type : TaskPromiseBase<T> {
    using TaskPromiseBase<T>::TaskPromiseBase;
    Task get_return_object() { return Task(this->state); }
    template <class V>
    void return_value(V&& value) {
        this->state->value.emplace(std::forward<V>(value));
        this->state->Finish();
    }
};
template <>
struct Task<void>::promise_type : TaskPromiseBase<void> {
    using TaskPromiseBase<void>::TaskPromiseBase;
    Task get_return_object() { return Task(state); }
    void return_void() {
        state->value.emplace();
        state->Finish();
    }
};

// The other end of a task that isn't a coroutine: whoever fetches something finishes it by hand.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(state); }
    template <class... V>
    void Finish(V&&... value) const {
        if (state->IsDone()) return;
        state->value.emplace(std::forward<V>(value)...);
        state->Finish();
    }
    void Fail(std::exception_ptr error) const {
        if (state->IsDone()) return;
        state->error = error;
        state->Finish();
    }

private:
    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();
};

// Runs `call` on the main thread in a later step of the loop; callable from any thread.
namespace MainThread {

void Post(std::function<void()> call);
void Run();  // the main loop's step

}  // namespace MainThread

// Runs `work` on a worker thread; the task ends on the main thread, never inside this call.
template <class F>
auto InBackground(F work) -> Task<std::invoke_result_t<F>>;

namespace Workers {
void Run(std::function<void()> work);
int Busy();  // jobs under way: a stepped clock holds meanwhile
void Stop();
}  // namespace Workers

template <class F>
auto InBackground(F work) -> Task<std::invoke_result_t<F>> {
    using T = std::invoke_result_t<F>;
    TaskSource<T> source;
    Workers::Run([work = std::move(work), source]() mutable {
        try {
            auto result = std::make_shared<T>(work());
            MainThread::Post([source, result] { source.Finish(std::move(*result)); });
        } catch (...) {
            MainThread::Post([source, error = std::current_exception()] { source.Fail(error); });
        }
    });
    return source.GetTask();
}
