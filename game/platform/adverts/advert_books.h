#pragma once
#include <string>

// What the adverts shown to this player brought in: totals by kind, and the value of the player's first day.
namespace AdvertBooks {

void Impression(std::string data);  // {"ecpm": 120, "adtype": "reward"}

}  // namespace AdvertBooks
