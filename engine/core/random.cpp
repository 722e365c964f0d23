/*
 * Draws whole numbers and fractions from one shared generator, which starts from the system's
 * random device until a seed is given.
 */
#include "engine/core/random.h"

#include <random>

namespace {
std::mt19937_64& Source() {
    static std::mt19937_64 source{std::random_device{}()};
    return source;
}
}  // namespace

namespace Random {

void Seed(uint64_t seed) { Source().seed(seed); }

int Range(int low, int high) {
    if (high <= low) return low;
    return low + static_cast<int>(Source()() % static_cast<uint64_t>(static_cast<int64_t>(high) - low));
}

float Range(float low, float high) {
    // The top 53 bits, scaled by 2^-53, make a double from 0 to just below 1.
    return low + (high - low) * static_cast<float>(static_cast<double>(Source()() >> 11) * 0x1p-53);
}

}  // namespace Random
