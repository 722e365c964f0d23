#pragma once
#include <cstdint>

// The one source of chance. The same seed gives the same game.
namespace Random {

void Seed(uint64_t seed);
// A whole number from `low` up to, not including, `high`; `low` when there is nothing between.
int Range(int low, int high);
// A fraction from `low` up to `high`.
float Range(float low, float high);

}  // namespace Random
