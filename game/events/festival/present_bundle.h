#pragma once
#include <optional>

#include "game/characters/rewards/reward_bundle.h"
#include "game/events/festival/present.h"

// What becomes of a piece of furniture that the player has already.
enum class OwnedFurniture { ShownAgain, PaidInCoupons };

// False for an empty gift, and for one with furniture that no room has: a served table may lack it.
bool CanBeGiven(const Presents& entries);

// A gift as RewardManager takes it, with its items `times` over. Its furniture is the player's from this call
// on. None, and nothing is given, when it can't be.
std::optional<RewardBundle> Unwrap(const Presents& entries, int times = 1,
                                   OwnedFurniture owned = OwnedFurniture::ShownAgain);
