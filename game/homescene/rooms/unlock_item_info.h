#pragma once
#include <memory>
#include <string>
#include <vector>

// How a style of furniture is earned. No way leads to one that names a level; it may come as a present.
namespace FurnitureLock {
inline constexpr int stars = 1, video = 2, level = 3, coins = 4, coupons = 5;
}

// One style of one piece of furniture: its price, its pictures, its place in the room.
struct unlockItemInfo {
    std::string roomName;
    std::string name;  // no other style of the room has it
    int lockType = 0;  // FurnitureLock
    std::string spriteName;
    int starCount = 0;
    std::string descripton;  // its name for the player
    std::string category, Designated_Level_ID;
    std::string suitID;                // the set that it matches
    std::string decorateGameItemName;  // its piece
    int Level_show_index = 0;
    int coinNum = 0;
    float pos_x = 0, pos_y = 0, width = 0, height = 0;
    int couponNum = 0;

    std::string Place() const { return roomName + decorateGameItemName; }  // as FurnitureKey wants it

    std::string ThumbnailUrl(bool unlocked) const;
    std::string ShowcaseUrl(bool unlocked) const;  // for a pop-up
};

using StylePtr = std::shared_ptr<unlockItemInfo>;  // tables, cells and windows hold the same record
using Styles = std::vector<StylePtr>;              // in the table's order
