#pragma once

// The garden's preferences, besides those that PrefsKey names.
namespace GardenKey {
inline constexpr const char* coinCount = "CurrenCoinCount";  // on the ground, the bee's among them
inline constexpr const char* beeCoinCount = "beeCoinCount";
inline constexpr const char* produceLastTime = "produceLastTime";
inline constexpr const char* justOpened = "gardenUp0To1Flag";  // 1 until the first flowers have come up
}  // namespace GardenKey
