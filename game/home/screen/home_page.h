#pragma once

// The pages of the home screen, as the board counts them in `curGameIndex`.
namespace HomePage {

inline constexpr int findItems = 1, jigsaw = 2, difference = 3, story = 4, rooms = 7, newYear = 8, clues = 9;

}  // namespace HomePage
