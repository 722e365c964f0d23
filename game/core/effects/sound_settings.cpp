/*
 * Keeps the three switches in the preferences, where the getters read back what the setters stored
 * under the same keys.
 */
#include "game/core/effects/sound_settings.h"

#include "engine/files/preferences.h"
#include "game/core/progress/game_data_manager.h"

namespace SoundSettings {

static constexpr const char *musicKey = "music_on", *soundKey = "sound_on", *vibrateKey = "vibrate_on";
static constexpr float fullMusic = 0.5f;

// Music is stored as a volume, 0.5 or 0, not as a yes or no.
float MusicVolume() { return Preferences::GetFloat(musicKey, fullMusic); }
// With nothing stored, sounds are on.
float SoundVolume() { return static_cast<float>(Preferences::GetInt(soundKey, 1)); }
bool IsVibrateOn() { return Preferences::GetInt(vibrateKey) > 0; }

void SetMusic(bool on) { GameDataManager::SetFloatToPrefs(musicKey, on ? fullMusic : 0); }
void SetSound(bool on) { GameDataManager::SetBoolToPrefs(soundKey, on); }
void SetVibrate(bool on) { GameDataManager::SetBoolToPrefs(vibrateKey, on); }

}  // namespace SoundSettings
