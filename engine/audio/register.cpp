/*
 * Adds the audio source to the components the engine knows.
 */
#include "engine/audio/register.h"

#include "engine/audio/audio_source.h"

void RegisterAudio() { Components::Add<AudioSource>(); }
