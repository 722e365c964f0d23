/*
 * Turns a component's calls into voices of the shared mix: starting a clip yields a voice number,
 * and later calls reach the sound through that number alone. One number is held for the current
 * clip and a list of them for what sounds once, so a change of volume can reach both.
 */
#include "engine/audio/audio_source.h"

#include "engine/audio/mix.h"
#include "engine/audio/speaker.h"

void AudioSource::OnEnable() {
    if (atStart && !clip.empty()) Play();
}

void AudioSource::OnDisable() {
    if (loop) Stop();
}

void AudioSource::OnPause(bool paused) { Speaker::SetAsleep(paused); }

void AudioSource::SetClip(const std::string& name) {
    if (name == clip) return;
    Stop();
    clip = name;
}

void AudioSource::SetVolume(float to) {
    volume = to;
    ApplyVolume();
}
void AudioSource::ApplyVolume() {
    Speaker::GetMix().SetVolume(voice, volume);
    // The scale is kept beside the voice for this: at volume 0.5 a scale of 0.4 sounds at 0.2.
    for (const Once& it : once) Speaker::GetMix().SetVolume(it.voice, volume * it.scale);
}

void AudioSource::SetLoop(bool on) {
    loop = on;
    Speaker::GetMix().SetLoop(voice, on);
}

void AudioSource::Play() {
    // The old voice has to stop first, as its number is about to be overwritten.
    Stop();
    voice = Speaker::Play(clip, volume, loop);
}
void AudioSource::Pause() { Speaker::GetMix().SetPaused(voice, true); }
void AudioSource::Resume() { Speaker::GetMix().SetPaused(voice, false); }
void AudioSource::Stop() { Speaker::GetMix().Stop(voice); }
void AudioSource::StopAll() {
    Stop();
    for (const Once& it : once) Speaker::GetMix().Stop(it.voice);
}
bool AudioSource::IsPlaying() const { return Speaker::GetMix().IsPlaying(voice); }

void AudioSource::Keep(Once sounding) {
    // Ended voices are cleared out only when another one comes.
    std::erase_if(once, [](const Once& it) { return !Speaker::GetMix().IsPlaying(it.voice); });
    once.push_back(sounding);
}

void AudioSource::PlayOnce(const std::string& name, float volumeScale) {
    Keep({Speaker::Play(name, volume * volumeScale, false), volumeScale});
}

void AudioSource::PlayFetched(std::string bytes) {
    Stop();
    voice = Speaker::PlayFetched(std::move(bytes), volume, loop);
}

void AudioSource::PlayFetchedOnce(std::string bytes) {
    Keep({Speaker::PlayFetched(std::move(bytes), volume, false), 1});
}
