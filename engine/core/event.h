#pragma once
#include <array>
#include <cstring>
#include <functional>
#include <vector>

#include "engine/core/log.h"
#include "engine/core/object.h"

// What an event calls: an object's method, a function, or a lambda that lives as long as its owner.
// Comparable, so that it can be taken off again.
template <class... Args>
class Handler {
public:
    Handler(void (*function)(Args...)) : call(function), key(Key(function)) {}
    template <class T, class B>
        requires std::derived_from<T, B>
    Handler(T* object, void (B::*method)(Args...))
        : owner(object),
          owned(true),
          call([object, method](Args... args) { (object->*method)(args...); }),
          key(Key(method)) {}
    // Equal only to its own copies.
    template <class F>
        requires std::invocable<F, Args...>
    Handler(const Object* owner, F lambda)
        : owner(owner), owned(true), call(std::move(lambda)), key(Key(NextNumber())) {}

    bool IsAlive() const { return !owned || owner.Target(); }
    void operator()(Args... args) const { call(args...); }
    friend bool operator==(const Handler& a, const Handler& b) {
        return a.owned == b.owned && a.owner == b.owner && a.key == b.key;
    }

private:
    using Bytes = std::array<std::uintptr_t, 2>;
    template <class P>
    static Bytes Key(P pointer) {
        static_assert(sizeof(P) <= sizeof(Bytes));
        Bytes bytes{};
        std::memcpy(&bytes, &pointer, sizeof pointer);
        return bytes;
    }
    static std::uintptr_t NextNumber() {
        static std::uintptr_t number = 0;
        return ++number;
    }

    AnyRef owner;
    bool owned = false;
    std::function<void(Args...)> call;
    Bytes key;
};

// A list of handlers, called in the order they were added. Raising walks a copy of the list, so handlers may
// add and remove others; those whose object is gone are skipped.
template <class... Args>
class Event {
public:
    void Add(Handler<Args...> handler) { handlers.push_back(std::move(handler)); }
    template <class T, class M>
    void Add(T* object, M&& method) {
        Add(Handler<Args...>(object, std::forward<M>(method)));
    }
    // Takes the last match off; a stranger is ignored.
    void Remove(const Handler<Args...>& handler) {
        for (size_t i = handlers.size(); i-- > 0;)
            if (handlers[i] == handler) {
                handlers.erase(handlers.begin() + static_cast<std::ptrdiff_t>(i));
                return;
            }
    }
    template <class T, class M>
    void Remove(T* object, M&& method) {
        Remove(Handler<Args...>(object, std::forward<M>(method)));
    }
    // This handler alone, from now on.
    void Set(Handler<Args...> handler) {
        Clear();
        Add(std::move(handler));
    }
    template <class T, class M>
    void Set(T* object, M&& method) {
        Set(Handler<Args...>(object, std::forward<M>(method)));
    }
    void Clear() { handlers.clear(); }
    bool IsEmpty() const { return handlers.empty(); }

    void Raise(Args... args) const {
        if (handlers.empty()) return;
        const auto copy = handlers;
        for (const auto& handler : copy)
            if (handler.IsAlive())
                Guarded([] { return std::string("event handler"); }, [&] { handler(args...); });
    }

private:
    std::vector<Handler<Args...>> handlers;
};
