#pragma once
#include <string>
#include <vector>

// Books for a tool to check: the log tells what each frame has done to some of the preferences.
namespace PreferenceWatch {

// Of the keys that begin so. The first line "watched: {…}" holds them all, each later one what a frame has
// changed; null stands for a key that is gone.
void Begin(const std::vector<std::string>& beginnings);

}  // namespace PreferenceWatch
