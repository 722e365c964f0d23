#pragma once

struct RewardBundle;

// A prize that is paid for and drawn, while the light still runs or the box still opens. It is saved in the
// frame of the payment, so it reaches the player once, whatever ends the show: at the latest on the next
// visit home.
namespace OwedPrize {

void Promise(const RewardBundle& prize);  // one at a time: an older one is paid first
bool IsWaiting();
void Pay();  // nothing when none is waiting

}  // namespace OwedPrize
