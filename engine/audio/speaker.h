#pragma once
#include <string>

class Mix;

// The way from the game to the player's ear. Until it is opened, and where there is no sound card, everything
// plays in silence and takes as long as it would.
namespace Speaker {

void Open();
void Close();
void SetAsleep(bool on);  // while the app is in the background
Mix& GetMix();
// Starts `Audio/NAME.ogg` and returns its voice; 0 when there is no such clip.
int Play(const std::string& clip, float volume, bool loop);
int PlayFetched(std::string bytes, float volume, bool loop);  // the same for a file out of a bundle

}  // namespace Speaker
