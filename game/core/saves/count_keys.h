#pragma once

// The preferences of the counts that all features share. The account record mirrors most of them.
namespace CountKey {

inline constexpr const char* stars = "allStar";
inline constexpr const char* coins = "CoinCount";
inline constexpr const char* coinsSinceUpload = "tempAddedCoin";
inline constexpr const char* couponsInAccount = "couponsInAccount";  // when it was last read or saved
inline constexpr const char* scans = "ScanNum";
inline constexpr const char* candles = "candleCount";
inline constexpr const char* clocks = "clockCount";
inline constexpr const char* gardenLevel = "garden_level";
inline constexpr const char* snowmen = "SnowManCount";

// ---- levels beyond the free ones
inline constexpr const char* addedLevels = "addedLevel";
inline constexpr const char* rewardLevels = "RewardLevel";            // a|b
inline constexpr const char* dailyLevels = "DailyUpdateLevel";        // a|b
inline constexpr const char* handedOutLevels = "Game1HasUpdateList";  // the daily ones again, as JSON

// ---- finished levels of each mode
inline constexpr const char* game1Finished = "game1PlayedLevel";
inline constexpr const char* game2Finished = "game2PlayedLevel";
inline constexpr const char* game3Finished = "game3PlayedLevel";
inline constexpr const char* game4Finished = "game4PlayedLevel";
inline constexpr const char* game9Finished = "game9PlayedLevel";

}  // namespace CountKey
