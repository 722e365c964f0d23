#pragma once

// The player's three switches: music, sounds, vibration. Whoever has a sound source of its own asks here.
namespace SoundSettings {

float MusicVolume();  // 0 when it is off
float SoundVolume();
bool IsVibrateOn();  // off until the player asks for it

void SetMusic(bool on);
void SetSound(bool on);
void SetVibrate(bool on);

}  // namespace SoundSettings
