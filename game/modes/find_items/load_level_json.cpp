/*
 * Reads one picture's layer list from its JSON file into the shared levelData, which Find then
 * searches by layer name.
 */
#include "game/modes/find_items/load_level_json.h"

#include <algorithm>

#include "game/startup/pictures/async_task_loader.h"

namespace LoadLevelJson {

// The pointer leads into levelData, so the next LoadLevel makes it stale.
const LayerRect* Find(std::string_view layer) {
    const auto found = std::ranges::find(levelData, layer, [](const auto& entry) { return entry.first; });
    return found == levelData.end() ? nullptr : &found->second;
}

Task<int> LoadLevel(std::string levelName) {
    // Emptied before the wait, so that Find meets no layers of the previous level while the text
    // loads.
    levelData.clear();
    const std::string path = levelName + "/" + levelName + ".json";
    const std::string text = co_await AsyncTaskLoader::inst->txtLoader(path);
    levelData = LayerFile::Parse(text);
    co_return levelData.empty() ? -1 : 0;
}

}  // namespace LoadLevelJson
