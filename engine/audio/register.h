#pragma once

// The components of this folder that scene files may name.
void RegisterAudio();
