#pragma once
#include <vector>

#include "engine/core/random.h"

// Takes one out of a list that isn't empty, each as likely as the next.
template <class T>
T TakeAny(std::vector<T>& list) {
    const auto drawn = list.begin() + Random::Range(0, static_cast<int>(list.size()));
    T taken = std::move(*drawn);
    list.erase(drawn);
    return taken;
}
