#pragma once
#include <functional>

struct CommandLine;

// Starts the game as the command line says, lets `play` run its frames, and puts everything away again.
// Returns the exit status: what `play` said, or 1 without a window
// or when another game has the profile.
int RunApp(const CommandLine& line, const std::function<int()>& play);
