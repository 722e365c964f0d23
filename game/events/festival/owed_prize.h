#pragma once
#include "game/core/tools/json.h"

struct RewardBundle;

// A prize that is paid for and drawn, while the light still runs or the box still opens. It is owed from the
// frame of the payment on.
namespace OwedPrize {

inline constexpr const char* debt = "prize";

void Promise(const RewardBundle& prize);  // one at a time: an older one is paid first
void Pay();                               // the show is over; nothing when none was promised
void Give(const Json& prize);             // its show was never seen to its end

}  // namespace OwedPrize
