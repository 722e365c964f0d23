/*
 * Plays music and sounds through two sources on one node that outlives its scenes, so a sound
 * never cuts the music. The static calls go through Instance, which the first manager sets in
 * OnCreate; the sources come only in OnStart, and calls before that pass without a sound. Volumes
 * are read from the settings again before most playing.
 */
#include "game/core/effects/audio_manager.h"

#include "engine/audio/audio_source.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/effects/sound_settings.h"
#include "game/core/phone/phone.h"
#include "game/core/tools/first_instance.h"

// From here on a sound keeps the volume that was set last: they follow other sounds closely.
static constexpr size_t firstWithoutSettings = 54;

void AudioManager::OnCreate() {
    // A later manager stops here, so it neither outlives its scene nor takes over the buttons'
    // sound.
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    Button::playSound = &AudioManager::PlayNamed;
}

void AudioManager::OnStart() {
    soundSource = node->Add<AudioSource>();
    musicSource = node->Add<AudioSource>();
    PlayMenuBgm();
}

void AudioManager::ResetFromSetting() {
    // Testing one source is enough, as OnStart makes both together.
    if (!Instance || !Instance->musicSource) return;
    Instance->musicSource->SetVolume(SoundSettings::MusicVolume());
    Instance->soundSource->SetVolume(SoundSettings::SoundVolume());
}

void AudioManager::PlayMenuBgm() {
    if (!Instance || !Instance->musicSource || Instance->musicClips.empty()) return;
    ResetFromSetting();
    AudioSource& music = *Instance->musicSource;
    // Music under way isn't started over, but has its volume refreshed by now.
    if (music.IsPlaying()) return;
    music.SetLoop(true);
    music.SetClip(Instance->musicClips[0]);
    music.Play();
}

void AudioManager::PauseMusic() {
    ResetFromSetting();
    if (Instance && Instance->musicSource) Instance->musicSource->Pause();
}

void AudioManager::ResumeMusic() {
    ResetFromSetting();
    if (Instance && Instance->musicSource) Instance->musicSource->Resume();
}

void AudioManager::Vibrate() {
    if (SoundSettings::IsVibrateOn()) CommonUtils::Vibrator(30);
}

void AudioManager::Play(size_t index) {
    // A clip list that is too short makes a sound silent, not an error.
    if (!Instance || !Instance->soundSource || index >= Instance->soundClips.size()) return;
    // Sounds 0 to 53 read the settings again; from 54 on they play at the volume already set.
    if (index < firstWithoutSettings) ResetFromSetting();
    Instance->soundSource->SetClip(Instance->soundClips[index]);
    Instance->soundSource->Play();
}

void AudioManager::PlayNamed(const std::string& name) {
    if (!Instance || !Instance->soundSource) return;
    ResetFromSetting();
    // The name goes to the source directly, with no look into soundClips, so it needs no place in
    // that list.
    Instance->soundSource->SetClip(name);
    Instance->soundSource->Play();
}

void AudioManager::PlayWrongSound() {
    Play(6);
    Vibrate();
}

void AudioManager::PlayOpenDoorSound() {
    Log::Write("PlayOpenDoorSound: ");
    Play(79);
}
