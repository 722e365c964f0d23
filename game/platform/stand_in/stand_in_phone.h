#pragma once

// Plays the phone while the game runs on a computer. Adverts open as panels that can be watched or closed,
// notes show for a moment, and the rest is answered from the settings: `adverts=none` for a phone that has
// none ready, `login=NAME` for one with a messaging app whose owner is called so, `network=NAME` for one that
// knows which advert brought the player.
namespace StandInPhone {

void Connect();

}  // namespace StandInPhone
