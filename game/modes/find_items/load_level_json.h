#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/task.h"

// Where a layer lies in its picture: its middle, from the picture's lower left corner, and its size, in
// pixels.
struct LayerRect {
    float x = 0, y = 0, width = 0, height = 0;
};

// What is hidden where in a find-items picture. "background" is the picture itself, every other layer a thing
// to find.
namespace LoadLevelJson {

using Layers = std::vector<std::pair<std::string, LayerRect>>;

inline constexpr const char* ground = "background";

inline Layers levelData;  // of the level loaded last, in the file's order

Task<int> LoadLevel(std::string levelName);  // 0; -1 when its file tells nothing
Layers Parse(std::string_view text);         // empty when anything in it is amiss

const LayerRect* Find(std::string_view layer);  // none when there is none

}  // namespace LoadLevelJson
