#pragma once
#include <memory>
#include <mutex>
#include <vector>

#include "engine/audio/sound.h"

// Adds up what sounds at the same time. Whatever begins late, ends early or changes its volume does so
// without a click. Called from the game and from the sound card's thread.
class Mix {
public:
    // A new voice's number. It waits until it is given its sound.
    int Add(float volume, bool loop);
    void Give(int voice, std::unique_ptr<Sound> sound);  // none ends the voice
    void SetVolume(int voice, float volume);
    void SetLoop(int voice, bool loop);
    void SetPaused(int voice, bool paused);
    void Stop(int voice);
    bool IsPlaying(int voice) const;  // neither ended nor paused

    void Fill(float* out, int frames);  // stereo

private:
    struct Voice {
        int number;
        std::unique_ptr<Sound> sound;
        float volume;  // as wanted
        float gain;    // as it is; follows within a few milliseconds
        bool loop;
        bool paused = false, stopping = false;
    };
    Voice* Find(int number);
    bool AddTo(float* out, int frames, Voice& voice);  // false when it has ended

    mutable std::mutex lock;
    std::vector<Voice> voices;
    std::vector<int16_t> part;
    int lastNumber = 0;
};
