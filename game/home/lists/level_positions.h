#pragma once

// How far the player got in each mode's list, by the number of the level: the current and the highest one, as
// the device remembers them. Modes count as the tabs do: 1 find items, 2 jigsaw, 3 spot the difference, 4 and
// 5 the story's first and later stages, 6 national day, 9 clues.
namespace LevelPositions {

// ---- at every home start, once the lists are known
void GetHighestLevel();
void LoadLocalLevel();  // brings the two into line with each other and the lists, and saves
void SaveHighestLevel();

int Current(int gameIndex);
int Highest(int gameIndex);

}  // namespace LevelPositions
