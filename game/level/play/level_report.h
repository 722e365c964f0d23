#pragma once
#include <string>
#include <vector>

// What analytics hears of a level, whichever mode was played.
namespace LevelReport {

std::string ModeTag();          // "g1" to "g4" by the running scene; empty elsewhere
int BestStars();                // of the running level
std::vector<int> FoundFlags();  // 1 for each of its things that was found, 0 for the others

// ---- of the picture modes
void Start(int stars);
void MagnifierUsed(const std::string& game, const std::string& templateType, int stars);

// ---- of all modes
void Continue();               // on to the next level
void BackToMenu();             // home from a result or from the pause
void Complete(int starCount);  // only the first completion counts

// ---- timed story levels
void ReviveOffered();
void TimeOver();
void TryAgain();
void PropAfterFailure();

}  // namespace LevelReport
