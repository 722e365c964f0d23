#pragma once
#include <string>

#include "game/core/tools/json.h"
#include "game/platform/adverts/reward_type.h"

// What the festivals' windows share.
namespace Festival {

// A list of records: from `file` in the player's folder if that is there, else the built-in one of that name.
Json Table(const std::string& file, const std::string& builtIn);

// `watched` hears only of a video of this kind that ran to its end.
void AskForVideo(RewardType kind, const std::string& placement, RewardHandle watched);

// The missions' bubble makes way while a festival's window is open.
void CoverHome(bool covered);

}  // namespace Festival
