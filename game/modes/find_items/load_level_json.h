#pragma once
#include <string>
#include <string_view>

#include "engine/core/task.h"
#include "game/level/play/layer_file.h"

// What is hidden where in a find-items picture. "background" is the picture itself, every other layer a thing
// to find.
namespace LoadLevelJson {

using LayerFile::ground, LayerFile::Layers;

inline Layers levelData;  // of the level loaded last, in the file's order

Task<int> LoadLevel(std::string levelName);  // 0; -1 when its file tells nothing

const LayerRect* Find(std::string_view layer);  // none when there is none

}  // namespace LoadLevelJson
