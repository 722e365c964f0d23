#pragma once
#include <vector>

#include "engine/core/random.h"

// How missions draw things and places by lot.
namespace Lots {

template <class T>
int Pick(const std::vector<T>& from) {
    constexpr int lots = 1000;
    return Random::Range(0, lots) % static_cast<int>(from.size());
}

// So many different ones, in the order in which they were drawn; all, when there are no more.
template <class T>
std::vector<T> Draw(std::vector<T> from, size_t count) {
    std::vector<T> drawn;
    while (drawn.size() < count && !from.empty()) {
        const auto picked = from.begin() + Pick(from);
        drawn.push_back(*picked);
        from.erase(picked);
    }
    return drawn;
}

}  // namespace Lots
