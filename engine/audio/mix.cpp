/*
 * Adds voices, each with its own sound, volume and pause state, into one stereo float buffer.
 * Calls from the game only leave their wishes in a voice under the lock; Fill takes the same lock,
 * carries them out by moving the gain a little with each frame, and drops the voices that have
 * ended. Voices go by number, so a call for one that is gone does nothing.
 */
#include "engine/audio/mix.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float gainStep = 1 / (0.008f * Sound::rate);  // from silent to full in 8 milliseconds

// Many sounds at once grow no louder than the card can play, and don't crack.
float Limited(float sample) {
    // Up to 0.8 a sample passes unchanged; above that it bends towards 1: 1.0 becomes 0.8 + 0.2 *
    // tanh(1), about 0.95.
    constexpr float knee = 0.8f;
    const float size = std::abs(sample);
    return size <= knee ? sample
                        : std::copysign(knee + (1 - knee) * std::tanh((size - knee) / (1 - knee)), sample);
}

}  // namespace

int Mix::Add(float volume, bool loop) {
    const std::lock_guard hold(lock);
    // Numbers begin at 1, which leaves 0 for no voice.
    voices.push_back({++lastNumber, nullptr, volume, volume, loop});
    return lastNumber;
}

Mix::Voice* Mix::Find(int number) {
    for (Voice& voice : voices)
        if (voice.number == number) return &voice;
    return nullptr;
}

void Mix::Give(int number, std::unique_ptr<Sound> sound) {
    const std::lock_guard hold(lock);
    Voice* const voice = Find(number);
    if (!voice) return;
    // The |= keeps an earlier Stop in force even when a sound does arrive.
    voice->stopping |= !sound;
    voice->sound = std::move(sound);
}

void Mix::SetVolume(int number, float volume) {
    const std::lock_guard hold(lock);
    if (Voice* const voice = Find(number)) voice->volume = volume;
}
void Mix::SetLoop(int number, bool loop) {
    const std::lock_guard hold(lock);
    if (Voice* const voice = Find(number)) voice->loop = loop;
}
void Mix::SetPaused(int number, bool paused) {
    const std::lock_guard hold(lock);
    if (Voice* const voice = Find(number)) voice->paused = paused;
}
void Mix::Stop(int number) {
    const std::lock_guard hold(lock);
    if (Voice* const voice = Find(number)) voice->stopping = true;
}
bool Mix::IsPlaying(int number) const {
    const std::lock_guard hold(lock);
    return std::any_of(voices.begin(), voices.end(), [number](const Voice& voice) {
        return voice.number == number && !voice.paused && !voice.stopping;
    });
}

void Mix::Fill(float* out, int frames) {
    std::fill_n(out, static_cast<size_t>(frames) * 2, 0.f);
    const std::lock_guard hold(lock);
    std::erase_if(voices, [&](Voice& voice) { return !AddTo(out, frames, voice); });
    for (int i = 0; i < frames * 2; i++) out[i] = Limited(out[i]);
}

bool Mix::AddTo(float* out, int frames, Voice& voice) {
    const float goal = voice.paused || voice.stopping ? 0 : voice.volume;
    // A paused voice that has faded out isn't read, so it keeps its place. One that merely has
    // volume 0 is still read and moves on.
    if (!voice.sound || (goal == 0 && voice.gain == 0 && (voice.paused || voice.stopping)))
        return !voice.stopping;

    part.resize(static_cast<size_t>(frames) * 2);
    int count = voice.sound->Read(part.data(), frames);
    while (count < frames && voice.loop) {  // goes on in the same breath
        voice.sound->Rewind();
        const int more = voice.sound->Read(part.data() + count * 2, frames - count);
        // An empty sound would otherwise keep this loop running for ever, with the lock held.
        if (more == 0) return false;
        count += more;
    }
    for (int i = 0; i < count; i++) {
        voice.gain += std::clamp(goal - voice.gain, -gainStep, gainStep);
        out[i * 2] += voice.gain * static_cast<float>(part[static_cast<size_t>(i) * 2]) / 32768;
        out[i * 2 + 1] += voice.gain * static_cast<float>(part[static_cast<size_t>(i) * 2 + 1]) / 32768;
    }
    return count == frames;
}
