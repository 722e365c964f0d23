/*
 * Loads a level's pictures and skeletons ahead of play and then serves them by name. Load decodes
 * the PNG files in one batch, without those that are parts of a skeleton, then fetches the figures
 * that elements ask for, and hands out the result as const. A lookup that finds nothing gives a
 * clear sprite or a null figure.
 */
#include "game/story/player/story_assets.h"

#include "engine/web/bundle.h"
#include "game/startup/pictures/web_request_tool.h"
#include "game/story/elements/script_text.h"
#include "game/story/player/puzzle_template.h"

static constexpr float mostPixels = 64e6f;

// The parts of the figure "NAME.skeleton" lie in the folder "NAME/".
static std::vector<std::string> LayerFiles(const Bundle& bundle) {
    std::vector<std::string> files;
    for (const std::string& file : bundle.Names()) {
        const size_t slash = file.rfind('/');
        // "hen/wing.png" is a part when "hen.skeleton" exists. A file outside any folder has no
        // slash and never is one.
        const bool isPart = slash != file.npos && bundle.Has(file.substr(0, slash) + ".skeleton");
        if (!isPart && Bundle::LowerCase(file).ends_with(".png")) files.push_back(file);
    }
    return files;
}

Task<std::shared_ptr<const StoryAssets>> StoryAssets::Load(std::shared_ptr<Bundle> bundle,
                                                           std::shared_ptr<const PuzzleTemplate> level) {
    const auto assets = std::make_shared<StoryAssets>();
    static constexpr unsigned char nothing[4] = {};
    assets->clear = Sprite(Texture::FromPixels(1, 1, nothing));

    const std::vector<Sprite> pictures = co_await bundle->LoadSprites(LayerFiles(*bundle), mostPixels);
    for (const Sprite& picture : pictures) {
        if (!picture) throw ScriptFault("a picture is damaged, or all together are too large");
        // Should two names differ only in case, emplace keeps the first.
        assets->pictures.emplace(Bundle::LowerCase(picture.name), picture);
    }
    for (const auto& [name, info] : level->FileItemInfoDic) {
        const std::string& figure = info.animDataAsset;
        // Several elements may share a figure; it is loaded once.
        if (figure.empty() || assets->figures.contains(figure)) continue;
        assets->figures[figure] = co_await WebRequestTool::LoadAssetsContent(figure + ".skeleton", bundle);
    }
    co_return assets;
}

Sprite StoryAssets::Picture(const std::string& name) const {
    const auto found = pictures.find(Bundle::LowerCase(name));
    return found == pictures.end() ? clear : found->second;
}

// Unlike Picture, this compares the name exactly, case included.
std::shared_ptr<const SkeletonData> StoryAssets::Figure(const std::string& name) const {
    const auto found = figures.find(name);
    return found == figures.end() ? nullptr : found->second;
}
