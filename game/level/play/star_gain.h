#pragma once
#include <string>

// What a level's stars bring, whichever mode it belongs to.
namespace StarGain {

int ForFinds(int found, int all);  // a half earns one star, four fifths two, all three

int Best(const std::string& level);  // of the level on the board
// Beyond the best so far, stars are kept as the new best and bring their reward, all in this frame: a
// festival's chain gives snowmen for the third, any other level raises the total by the gain. Gives the best.
int Earn(const std::string& level, int stars);

}  // namespace StarGain
