#include "game/story/clues/mini_game_audio_mgr.h"

#include "engine/audio/audio_source.h"
#include "engine/files/preferences.h"

static float Volume() { return Preferences::GetFloat("music_on", 0.5f); }

void MiniGameAudioMgr::PlayDialogAudio(const std::string& clip) {
    DialogAudio->SetVolume(Volume());
    if (!clip.empty()) DialogAudio->PlayFetched(clip);
}

void MiniGameAudioMgr::PlayNoramlAudio(const std::string& clip) {
    NoramlAudio->SetVolume(Volume());
    if (!clip.empty()) NoramlAudio->PlayFetchedOnce(clip);
}

void MiniGameAudioMgr::StopAudio() {
    DialogAudio->Stop();
    NoramlAudio->StopAll();
}
