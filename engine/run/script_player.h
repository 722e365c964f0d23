#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

// Lines that only the game understands, by their first word. They get the other words, and throw when they
// don't hold; a frame passes after each, unless the game hasn't begun yet.
using ScriptLines = std::map<std::string, std::function<void(const std::vector<std::string>& words)>>;

// Plays the game as the script says (docs/scripts.md). The result is the program's exit status. When somebody
// watches, every frame is drawn.
int PlayScript(const std::string& path, bool watched, const ScriptLines& more = {});
