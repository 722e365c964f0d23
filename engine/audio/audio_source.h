#pragma once
#include <string>
#include <vector>

#include "engine/scene/component.h"

// Plays one clip at a time, `Audio/NAME.ogg` among the built-in files; a new clip cuts the old one off. When
// its node goes, a loop stops; what sounds once rings out.
class AudioSource : public Component {
public:
    void SetClip(const std::string& name);  // plays it only when told to
    const std::string& Clip() const { return clip; }
    void SetVolume(float to);  // acts on what is already sounding
    float Volume() const { return volume; }
    void SetLoop(bool on);
    void Play();  // from its beginning
    void Pause();
    void Resume();
    void Stop();
    void StopAll();          // also what sounds once
    bool IsPlaying() const;  // not while paused
    // Once, over whatever plays.
    void PlayOnce(const std::string& name, float volumeScale = 1);
    // Play and PlayOnce for the bytes of a file out of a bundle; what is no sound is silence.
    void PlayFetched(std::string bytes);
    void PlayFetchedOnce(std::string bytes);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnPause(bool paused) override;
    std::string clip;
    float volume = 1;
    bool loop = false;
    bool atStart = false;  // plays whenever the node shows

    FIELDS(clip, volume, loop, atStart)
    CALLS(SetClip, Play, Stop)

private:
    struct Once {
        int voice;
        float scale;
    };
    void ApplyVolume();
    void Keep(Once sounding);

    int voice = 0;
    std::vector<Once> once;  // that may still sound
};
