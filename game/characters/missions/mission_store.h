#pragma once
#include <optional>
#include <vector>

// What the device remembers of each friend's mission, so that it goes on after a level, a restart or a crash.
// None of it is in the account.
namespace MissionStore {

// ---- its life
void Request(int roleID, int missionID, int spot);  // the friend is on the way to it
void Begin(int roleID, int missionID);              // has arrived: the time limit counts from now
void Complete(int roleID);
void Forget(int roleID);

std::optional<int> MissionOf(int roleID);
bool HasBegun(int roleID);
bool IsComplete(int roleID);
std::optional<int> SpotOf(int roleID);

// ---- its clock, in whole seconds
std::optional<int> SecondsSinceStart(int roleID);
void GiveTime(int roleID, int seconds);
void StampEnd(int roleID);
std::optional<int> SecondsSinceEnd(int roleID);  // of the last one

// ---- the lottery's balls so far; none until the bet is paid
std::optional<std::vector<int>> BallsOf(int roleID);
void SetBalls(int roleID, const std::vector<int>& balls);

}  // namespace MissionStore
