/*
 * Reads a level's JSON text into a list of names and places. Both parsers start from the default
 * skin and pass each picture through Add, which checks it. One bad entry empties the whole result,
 * so callers never get half a level.
 */
#include "game/level/play/layer_file.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "game/core/tools/json.h"

namespace LayerFile {

static bool IsSound(const LayerRect& rect) {
    // NaN, which Read puts in for a missing number, fails here. Sides must be above zero, while a
    // middle may be negative.
    const auto isSide = [](float side) { return std::isfinite(side) && side > 0; };
    return std::isfinite(rect.x) && std::isfinite(rect.y) && isSide(rect.width) && isSide(rect.height);
}

// A picture's name is also its file's.
static bool Read(const std::string& name, const Json& image, LayerRect& rect) {
    const auto get = [&](const char* number) { return static_cast<float>(NumberIn(image, number, NAN)); };
    rect = {get("x"), get("y"), get("width"), get("height")};
    return IsSound(rect) && Files::IsPlainName(name);
}

static bool Add(Layers& layers, const std::string& name, const Json& image) {
    // The entry is added before it is checked, which does no harm as the callers drop the whole
    // list on failure.
    if (Read(name, image, layers.emplace_back(name, LayerRect{}).second)) return true;
    Log::Error("layer " + name + " has no place in its picture");
    return false;
}

static Json SkinOf(std::string_view text) {
    const Json root = ParseJson(text);
    const Json& skin = ValueIn(ValueIn(root, "skins"), "default");
    // Without a skin object the callers loop over nothing and return an empty list.
    return skin.is_object() ? skin : Json::object();
}

Layers Parse(std::string_view text) {
    Layers layers;
    const Json skin = SkinOf(text);
    for (const auto& [name, layer] : skin.items())
        if (!Add(layers, name, ValueIn(layer, name))) return {};
    return layers;
}

Layers ParseAllImages(std::string_view text) {
    Layers images;
    // Names aren't compared between layers, so the same name in two of them gives two entries.
    for (const Json& layer : SkinOf(text))
        for (const auto& [name, image] : layer.items())
            if (!Add(images, name, image)) return {};
    return images;
}

}  // namespace LayerFile
