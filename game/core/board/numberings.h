#pragma once

// The pages of the home screen, as the board counts them in `curGameIndex`. Cards count their modes alike.
namespace HomePage {
inline constexpr int findItems = 1, jigsaw = 2, difference = 3, story = 4, nationalDay = 6, rooms = 7,
                     newYear = 8, clues = 9;
}

// The lists of levels, as navigation, the catalogue and the home screen's lists count them. Only the festival
// has another number than its page.
namespace ListNumber {
inline constexpr int findItems = 1, jigsaw = 2, difference = 3, story = 4, laterStory = 5, nationalDay = 6,
                     festival = 7, clues = 9;
}

// What a story's or a festival's level is: a descriptor's `gameType`, the board's `game4GameType`.
namespace StoryKind {
inline constexpr int puzzle = 1, normal = 2, timed = 3, difference = 4, jigsaw = 5, findItems = 6;
}

namespace SceneName {
inline constexpr const char *home = "Gallery", *findItems = "GameScene1", *jigsaw = "GameScene2",
                            *difference = "GameScene3", *story = "GameScene4", *endless = "GameScene5",
                            *clues = "GameScene9";
}
