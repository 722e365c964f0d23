/*
 * Joins the mix to the sound card through SDL, whose callback pulls frames on a thread of its own.
 * Without an open device nobody pulls, so GetMix first runs the mix forward by the time that has
 * passed and throws the result away.
 */
#include "engine/audio/speaker.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <vector>

#include "engine/audio/mix.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/files/built_in.h"

namespace {

SDL_AudioDeviceID device = 0;
double heardUntil = 0;  // without a card: up to which moment the silence has been played

Mix& TheMix() {
    static Mix& mix = *new Mix;  // the sound card's thread may outlive main()
    return mix;
}

void Fill(void*, Uint8* out, int bytes) {
    TheMix().Fill(reinterpret_cast<float*>(out), bytes / static_cast<int>(2 * sizeof(float)));
}

void PassSilence() {
    if (device) return;
    constexpr int most = 4096;
    static std::vector<float> unheard(most * 2);
    const double longest = 60;  // after a long sleep nobody asks what has ended when
    // Half a second makes 22050 frames: five rounds of 4096 and one of 1570.
    auto frames =
        static_cast<int64_t>(std::min(longest, Clock::UnscaledSeconds() - heardUntil) * Sound::rate);
    heardUntil = Clock::UnscaledSeconds();
    for (; frames > 0; frames -= most)
        TheMix().Fill(unheard.data(), static_cast<int>(std::min<int64_t>(frames, most)));
}

}  // namespace

namespace Speaker {

void Open() {
    if (device) return;
    SDL_AudioSpec wanted{};
    wanted.freq = Sound::rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = Fill;
    // The last 0 allows no changes to the format, so Fill can count on stereo floats.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device)
        SDL_PauseAudioDevice(device, 0);
    else
        Log::Warn(std::string("playing without sound: ") + SDL_GetError());
}

void Close() {
    if (!device) return;
    SDL_CloseAudioDevice(device);
    device = 0;
    // Otherwise the time that the card has already played would be run through again as silence.
    heardUntil = Clock::UnscaledSeconds();
}

void SetAsleep(bool on) {
    if (device) SDL_PauseAudioDevice(device, on);
}

Mix& GetMix() {
    PassSilence();
    return TheMix();
}

int Play(const std::string& clip, float volume, bool loop) {
    const std::string file = BuiltIn::PathOf("Audio/" + clip + ".ogg");
    if (file.empty()) {
        Log::Fault("there is no sound " + clip);
        return 0;
    }
    Mix& mix = GetMix();
    // The number exists before the sound does, so the caller can stop the voice or change it while
    // the clip is still loading. The worker uses TheMix because GetMix would run PassSilence,
    // whose state has no lock, on a second thread.
    const int voice = mix.Add(volume, loop);
    if (!device)
        mix.Give(voice, Sound::Silence(file));
    else if (auto sound = Sound::Kept(file))
        mix.Give(voice, std::move(sound));
    else
        Workers::Run([voice, file] { TheMix().Give(voice, Sound::Open(file)); });
    return voice;
}

int PlayFetched(std::string bytes, float volume, bool loop) {
    auto sound = Sound::FromBytes(std::move(bytes));
    if (!sound) return 0;
    const int voice = GetMix().Add(volume, loop);
    GetMix().Give(voice, std::move(sound));
    return voice;
}

}  // namespace Speaker
