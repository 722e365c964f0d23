#pragma once
#include <string>
#include <vector>

#include "game/characters/rewards/reward_item.h"

// A present whose content is settled: a lottery prize, a gift code's, a festival's.
struct RewardBundle {
    OrderedCounts rewards{};  // by ItemCode
    // Styles of the first room, "lamp4". They are only shown: whoever gives them unlocks them.
    std::vector<std::string> decorateAry{};
    // Outfits, "role1-hat-winter", and themes, "weather_snow". One that the player has becomes coupons.
    std::vector<std::string> armoireAry{}, appearanceAry{};

    // ---- the occasion
    std::string blessing{};  // of the Spring Festival: two halves around a "，"
    bool isSlot = false;
    bool isChrismas = false;
};
