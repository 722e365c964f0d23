#include "game/modes/find_items/load_level_json.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "game/core/tools/json.h"
#include "game/startup/pictures/async_task_loader.h"

namespace LoadLevelJson {

static bool IsSound(const LayerRect& rect) {
    return std::isfinite(rect.x) && std::isfinite(rect.y) && rect.width > 0 && rect.height > 0;
}

// A layer's picture has the layer's own name, which is also its file's.
static bool Read(const std::string& name, const Json& layer, LayerRect& rect) {
    const Json& image = ValueIn(layer, name);
    for (const char* number : {"x", "y", "width", "height"})
        if (!ValueIn(image, number).is_number()) return false;
    const auto get = [&](const char* number) { return static_cast<float>(NumberIn(image, number)); };
    rect = {get("x"), get("y"), get("width"), get("height")};
    return IsSound(rect) && Files::IsPlainName(name);
}

Layers Parse(std::string_view text) {
    Layers layers;
    const Json root = ParseJson(text);
    const Json& skin = ValueIn(ValueIn(root, "skins"), "default");
    if (!skin.is_object()) return {};
    for (const auto& [name, layer] : skin.items()) {
        LayerRect rect;
        if (!Read(name, layer, rect)) {
            Log::Error("layer " + name + " has no place in its picture");
            return {};
        }
        layers.emplace_back(name, rect);
    }
    return layers;
}

const LayerRect* Find(std::string_view layer) {
    const auto found = std::ranges::find(levelData, layer, [](const auto& entry) { return entry.first; });
    return found == levelData.end() ? nullptr : &found->second;
}

Task<int> LoadLevel(std::string levelName) {
    levelData.clear();
    const std::string path = levelName + "/" + levelName + ".json";
    const std::string text = co_await AsyncTaskLoader::inst->txtLoader(path);
    levelData = Parse(text);
    co_return levelData.empty() ? -1 : 0;
}

}  // namespace LoadLevelJson
