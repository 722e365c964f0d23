#pragma once
#include <map>
#include <string>
#include <vector>

// One thing in a friend's wardrobe, and how it is won.
struct armoireItemInfo {
    enum Lock { Free = 0, Coins = 1, Video = 2, Coupons = 3 };

    std::string position;  // "hair", "clothes", "shoes" or "hat"
    std::string name;      // of the outfit too
    int lockType = Free;
    std::string spriteName;
    std::string roleName;  // "role1"
    std::string descripton;
    int coinNum = 0, couponNum = 0;

    std::string PictureUrl() const;  // the picture that it is chosen by
};

// All that one friend can wear.
struct RoleArmoire {
    std::map<std::string, std::vector<armoireItemInfo>> unlockInfos;  // by position, in the order shown
};
