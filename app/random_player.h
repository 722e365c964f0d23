#pragma once

// A player who touches whatever is there, by the game's own dice. Each call runs frames, and throws when what
// it expects doesn't hold.
namespace RandomPlayer {

void Roam(int touches);
void GoHome();         // by touches alone, until a level of the first list could be tapped
void CountHoldings();  // at home: the star total is the sum of all bests, and nothing is owed

}  // namespace RandomPlayer
