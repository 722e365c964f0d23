#pragma once
#include <map>
#include <string>
#include <vector>

// A snack: who comes along for it, and how far they go.
struct FoodItemData {
    int itemID = 0;
    std::string itemName;
    std::vector<int> travelRole;
    int itemDistance = 0;  // -2 a stroll, -1 the neighbourhood, 1 a short trip, 2 a long one
    int itemType = 0;      // more of it costs 1: coins, 2: a video
    int itemPrice = 0;
    std::string itemInfo;
    int itemNum = 0, itemLock = 0;  // the player's, in the copies that TravelManager hands out
};

// A postcard: which way a trip goes.
struct PostcardItemData {
    int cardID = 0;
    std::string cardName, itemInfo;
    int cardNum = 0;
    int itemDirection = 0;  // 1 east, 2 south, 3 west, 4 north
    int itemLock = 0;
};

// A trip: one that was made, or the one that opens a travel chapter's next level.
struct TravelGamePassData {
    int distance = 0;
    std::vector<int> roleID;
    int direction = 0;

    friend bool operator==(const TravelGamePassData&, const TravelGamePassData&) = default;
};

// What a trip brings home: a row of the reward table for each traveller.
struct TravelRewardInfo {
    std::vector<int> roleID, rewardID;
    int favorability = 0;
};

// A row of the travel-drop table.
struct TravelRewardData {
    std::string dropLevel, dropID;
};

// The reward rows that one friend may bring home, by direction and then by level.
using DropPools = std::map<int, std::map<int, std::vector<int>>>;
