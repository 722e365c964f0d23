#pragma once
#include <memory>
#include <string>
#include <vector>

// The places on the home map that a theme can fill.
enum class AppearanceType { Weather, DistantView, Cloud, Floor_1, Floor_2, Floor_3, Floor_Roof, Billboard };

// One part of a theme: a picture, or without one a moving figure.
struct AppearanceDataInfo {
    int ID = 0;
    std::string imageName, assetName;
    AppearanceType type = AppearanceType::Weather;
};

// One theme of each kind is in use.
namespace ThemeKind {
inline constexpr int weather = 0, appearance = 1;
}

// A weather for the sky, or a style for the house.
struct AppearanceInfo {
    static constexpr int free = -1, forCoins = 0, forCoupons = 1;

    int ID = 0;
    std::string name;  // its key everywhere, also of its name among the texts
    int type = 0;      // ThemeKind
    std::string miniImage;
    int unlockType = 0;  // one of the three above
    int needCoin = 0, needCoupon = 0;
    float tempporaryTime = 0;  // a video lends it for so many days
    int useDistantView = 0, useCloud = 0;
    std::string userResourceID;  // its parts: "1|2"
    std::vector<AppearanceDataInfo> useList;
};

using ThemePtr = std::shared_ptr<const AppearanceInfo>;

inline constexpr const char* themeFolder = "appearance";  // on the server and on the device
std::string ThemePictureUrl(const std::string& imageName);
