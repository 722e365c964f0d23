#pragma once

// When the player is asked for a rating: after the third win of a run and, if that was put off, once more
// five wins later.
namespace RatingLoop {

void CountWin(bool newUser = true);  // only a new player is asked the first time
void PutOff(bool wasFirstShowing);
void Answered();  // never again

}  // namespace RatingLoop
