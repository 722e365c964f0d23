#pragma once
#include <string>

class Skeleton;

// The padlock of a room that waits for the player's tap, on the map and in the list of furniture.
namespace Padlock {

void Rattle(Skeleton& lock);
void SpringOpen(Skeleton& lock);
bool HasOpened(const std::string& completedAnimation);

}  // namespace Padlock
