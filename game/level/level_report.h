#pragma once
#include <string>

// What analytics hears of a level's end, whichever mode was played.
namespace LevelReport {

std::string ModeTag();  // "g1" to "g4" by the running scene; empty elsewhere
int BestStars();        // of the running level

void Continue();               // on to the next level
void BackToMenu();             // home from a result or from the pause
void Complete(int starCount);  // only the first completion counts

// ---- timed story levels
void ReviveOffered();
void TimeOver();
void TryAgain();

}  // namespace LevelReport
