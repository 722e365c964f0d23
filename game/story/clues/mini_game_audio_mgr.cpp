/*
 * Plays clips through two sources and sets a source's volume from the music setting at each call,
 * even for an empty clip, so a changed setting reaches it then.
 */
#include "game/story/clues/mini_game_audio_mgr.h"

#include "engine/audio/audio_source.h"
#include "game/core/effects/sound_settings.h"

void MiniGameAudioMgr::PlayDialogAudio(const std::string& clip) {
    DialogAudio->SetVolume(SoundSettings::MusicVolume());
    if (!clip.empty()) DialogAudio->PlayFetched(clip);
}

void MiniGameAudioMgr::PlayNoramlAudio(const std::string& clip) {
    NoramlAudio->SetVolume(SoundSettings::MusicVolume());
    if (!clip.empty()) NoramlAudio->PlayFetchedOnce(clip);
}

void MiniGameAudioMgr::StopAudio() {
    DialogAudio->Stop();
    NoramlAudio->StopAll();
}
