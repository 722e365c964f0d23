#pragma once
#include <string>
#include <vector>

// Where a friend's favour stands: its level, and how far it has come of the way to the next.
struct FavourProgress {
    int level = 0, into = 0, span = 0;

    float Share() const { return span > 0 ? static_cast<float>(into) / static_cast<float>(span) : 0; }
    friend bool operator==(const FavourProgress&, const FavourProgress&) = default;
};

// One friend: the row of the role table, and how things stand with the player.
struct RoleItemData {
    std::string roleName;  // the key of a text
    int roleID = 0;
    int roleFavorable = 0, roleFavorableLevel = 0, roleState = 0;  // as of the last GetRoleData
    std::vector<int> favorableLevel;                               // the favour that each level wants
    std::vector<int> conditionRole, conditionFavorable;            // whose favour it waits for, and how much
    int conditionStar = 0;
    std::string roleIntroduction;  // the key of a text
};
