#pragma once

// Plays the effect that story levels mean by a code from 1 to 65; any other code is silence.
void PlayElementSound(int code);
