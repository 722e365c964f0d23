#pragma once

// What the preparation screen tells the player.
namespace TravelTips {

inline constexpr const char* notYet = "旅行时间还未到";
inline constexpr const char* noTrip = "还没有旅行任务！";
inline constexpr const char* tooFewCoins = "金币不足";
inline constexpr const char* noSnack = "零食数量不足";
inline constexpr const char* noPostcard = "明信片数量不足";
inline constexpr const char* bought = "购买完成";

}  // namespace TravelTips
