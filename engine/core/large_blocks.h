#pragma once
#include <cstddef>
#include <new>
#include <utility>

#include "engine/core/memory.h"

// For lists of bytes that may be as large as a screen: they leave no holes in the heap, and fresh bytes
// aren't cleared.
template <class T>
struct LargeBlocks {
    using value_type = T;

    T* allocate(size_t count) { return static_cast<T*>(Memory::Take(count * sizeof(T))); }
    void deallocate(T* block, size_t count) { Memory::Return(block, count * sizeof(T)); }
    template <class U, class... Values>
    void construct(U* at, Values&&... values) {
        if constexpr (sizeof...(Values) == 0)
            ::new (static_cast<void*>(at)) U;
        else
            ::new (static_cast<void*>(at)) U(std::forward<Values>(values)...);
    }
    friend bool operator==(const LargeBlocks&, const LargeBlocks&) { return true; }
};
