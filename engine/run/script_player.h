#pragma once
#include <string>

// Plays the game as a person would, line by line; docs/scripts.md tells what the lines mean.
// The exit status: 0 when every line held. Else it has told which one didn't, and what was on screen instead.
// Without somebody who watches, only a picture now and then is drawn.
int PlayScript(const std::string& path, bool watched);
