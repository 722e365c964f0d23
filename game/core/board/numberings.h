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

// What a find-items level is: a descriptor's `type`. Missions may play the last two by their own rules; in a
// festival these are searched for one thing.
namespace FindLevelType {
inline constexpr int question = 1, pose = 2, silhouette = 3;
}

namespace SceneName {
inline constexpr const char *home = "Gallery", *findItems = "GameScene1", *jigsaw = "GameScene2",
                            *difference = "GameScene3", *story = "GameScene4", *endless = "GameScene5",
                            *clues = "GameScene9";
}
