#pragma once

// Whether something may ask for the player's attention on the home screen just now.
namespace CalmScreen {

bool IsGuiding();
bool IsCalm();  // no guide, no pop-up, and the scene stays

}  // namespace CalmScreen
