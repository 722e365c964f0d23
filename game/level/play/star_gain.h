#pragma once
#include <string_view>

// What a level's result brings beyond its stored best. The mode stores the new best in the same frame.
namespace StarGain {

int ForFinds(int found, int all);  // a half earns one star, four fifths two, all three

// The total rises by the gain alone; the first stars of a level also count it as finished in its list, a
// story level in its chapter too. Nothing happens without a gain. `step` names the caller in the operation
// log.
void Pay(int list, int stars, int best, std::string_view step = {});
// Lets the new-item window note what the total has opened; it shows that with the result.
void CheckUnlocks();

}  // namespace StarGain
