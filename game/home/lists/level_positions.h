#pragma once

// How far the player got in each mode's list, by the number of the level: the current and the highest one, as
// the device remembers them. Modes count as in ListNumber.
namespace LevelPositions {

// ---- at every home start, once the lists are known
void GetHighestLevel();
void LoadLocalLevel();  // brings the two into line with each other and the lists, and saves
void SaveHighestLevel();

int Current(int gameIndex);
int Highest(int gameIndex);

}  // namespace LevelPositions
