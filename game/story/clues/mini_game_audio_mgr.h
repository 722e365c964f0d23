#pragma once
#include <string>

#include "engine/scene/component.h"

class AudioSource;

// A clue level's own sounds, as the bytes of their files. They follow the switch for music; an empty clip is
// silence.
class MiniGameAudioMgr : public Component {
public:
    void PlayDialogAudio(const std::string& clip);  // one voice at a time
    void PlayNoramlAudio(const std::string& clip);  // these may overlap
    void StopAudio();

private:
    Ref<AudioSource> DialogAudio, NoramlAudio;
    FIELDS(DialogAudio, NoramlAudio)
};
