#pragma once
#include <string>

#include "engine/scene/component.h"

// Plays one clip at a time, `Audio/NAME.ogg` among the built-in files; a new clip cuts the old one off.
class AudioSource : public Component {
public:
    void SetClip(const std::string& name);
    const std::string& Clip() const { return clip; }
    void SetVolume(float to);  // acts on what is already sounding
    float Volume() const { return volume; }
    void SetLoop(bool on) { loop = on; }
    void SetMuted(bool on);
    void Play();
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const;
    // Once, over whatever plays.
    void PlayOnce(const std::string& name, float volumeScale = 1);

protected:
    void OnCreate() override;
    void OnDestroy() override;
    std::string clip;
    float volume = 1;
    bool loop = false;
    bool atStart = false;

    FIELDS(clip, volume, loop, atStart)

private:
    int voice = 0;  // the mixer's number for it
    bool muted = false;
};
