/*
 * Names the entries under which sign-ins and festivals keep their marks; each text is the storage
 * key itself, so changing one leaves the mark stored under it unread.
 */
#pragma once
#include "game/core/saves/prefs_key.h"

// What the device remembers of sign-ins and festivals.
namespace PrefsKey {
inline constexpr const char* DailySignShowTime = "DailySignShowTime";

inline constexpr const char* ChrismasShowCaseTime = "ChrismasShowCaseTime";
// Set to 1 when the tree is opened while the warning shows; at 0 it may show.
inline constexpr const char* snowManWarnShowed = "snowManWarnShowed";
// At 1 the tree no longer hints at a tap.
inline constexpr const char* CpClicked = "CpClicked";

inline constexpr const char* newYearFreeGet = "newYearFreeGet";
inline constexpr const char* newYearVideoGet = "newYearVideoGet";
inline constexpr const char* newYearPresnt = "newYearPresnt";
inline constexpr const char* newYearKnotDragged = "newYearKnotDragged";
inline constexpr const char* currentDecorateStyle = "currentDecorateStyle";
inline constexpr const char* first_openDecorateFromDoor = "first_openDecorateFromDoor";
inline constexpr const char* open_NewYearDecorateKey = "open_NewYearDecorateKey";
inline constexpr const char* firstOpenBigDoor = "firstOpenBigDoor";
}  // namespace PrefsKey
