#pragma once

// Whether the player is still to be shown how things are found. Adverts wait for it, too.
namespace FindGuide {

bool IsDue();  // in the level on the board: riddles and festivals have no guide
void MarkAsShown();

}  // namespace FindGuide
