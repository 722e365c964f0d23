#pragma once

// What the device remembers of story levels, beside Game4DataManager's stars and finds.
namespace StoryKey {
inline constexpr const char* perfect = "Game4TemplatePerfectCompletedState_";  // and the level's name
inline constexpr const char* edition = "Game4Edition_";                        // and the level's name
inline constexpr const char* tutorialDone = "game4tutor";
inline constexpr const char* hintRecord = "hintRecord";  // after the level's name
}  // namespace StoryKey
