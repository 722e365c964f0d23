#pragma once

// The home screen's preferences that more than one part knows.
namespace HomeKeys {

// ---- guides that are over once their key is there
inline constexpr const char* storyGuide = "storyGuide";
inline constexpr const char* furnitureGuide = "FirstDecorateTutor";

// ---- the wait for the next new picture: the seconds that were left, and when that was
inline constexpr const char* pictureWaitLeft = "Game1PreviousRemainingTime";
inline constexpr const char* pictureWaitSavedAt = "Game1PreviousCountDownTime";

}  // namespace HomeKeys
