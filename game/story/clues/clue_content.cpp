/*
 * Turns a level's bundle into checked, decoded content, and builds the level's picture from it.
 * Loading parses the rule and the scene, holds the scene against fixed limits, and then decodes
 * the pictures and figures that it names, so a level is either complete or refused. Building works
 * on a copy of the scene without the bundle's own pictures, and a second walk over the same tree
 * puts these on the finished nodes. Both walks rely on the lists filled while decoding, which
 * don't change afterwards.
 */
#include "game/story/clues/clue_content.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/stage.h"
#include "engine/web/bundle.h"
#include "game/core/tools/conversions.h"
#include "game/startup/pictures/web_request_tool.h"

namespace {

// Nodes are counted over the whole scene and the root has depth 0, so the 600th node and a depth
// of 12 still pass. The pixels are a limit for all pictures of a level together, handed to the
// bundle's decoder.
constexpr int mostNodes = 600, deepest = 12;
constexpr float mostPixels = 48e6f, largestLetters = 400;
// A component of another type makes the whole scene unacceptable. The length of this list is also
// the most components that one node may have.
constexpr std::string_view allowed[] = {"Image",          "RawImage",    "Text",    "Skeleton",
                                        "Mask",           "CanvasGroup", "ImgItem", "TextureMaterialMove",
                                        "TextureRotation"};

// The setting by which a component names its picture or figure.
bool NamesContent(const SceneSetting& setting) {
    return setting.name == "sprite" || setting.name == "texture" || setting.name == "data";
}

// Gives the text of the first setting that fits, or an empty one when none does.
std::string SettingOf(const SceneComponent& component, bool (*isIt)(const SceneSetting&)) {
    const auto found = std::ranges::find_if(component.settings, isIt);
    return found == component.settings.end() ? "" : found->value.text;
}

// A size or outline of exactly 400 passes, a larger one doesn't.
bool IsAllowed(const SceneComponent& component) {
    const auto isTooLarge = [](const SceneSetting& setting) {
        return (setting.name == "size" || setting.name == "outline") &&
               CFunc::ObjToFloat(setting.value.text) > largestLetters;
    };
    return std::ranges::count(allowed, component.type) > 0 &&
           std::ranges::none_of(component.settings, isTooLarge);
}

// The counter is shared by reference among all branches, so many small branches add up like one
// large one. The limits are tested before the children are visited, which also bounds the
// recursion itself. A node that copies a template or changes one is refused, since its real
// content would not be in this tree.
bool IsPlainData(const SceneNode& source, int depth, int& nodes) {
    if (++nodes > mostNodes || depth > deepest || !source.copyOf.empty() || source.changes) return false;
    return source.components.size() <= std::size(allowed) &&
           std::ranges::all_of(source.components, IsAllowed) &&
           std::ranges::all_of(source.children,
                               [&](const SceneNode& child) { return IsPlainData(child, depth + 1, nodes); });
}

}  // namespace

// ---- loading

Task<std::shared_ptr<const ClueContent>> ClueContent::Load(std::string levelName,
                                                           std::shared_ptr<Bundle> bundle) {
    const auto refuse = [&](const char* why) {
        Log::Error(Format("the clue level {} {}", levelName, why));
        return nullptr;
    };
    // Every refusal ends in a log line and a null result, which the caller has to test.
    if (!bundle) co_return refuse("can't be opened");
    const auto content = std::make_shared<ClueContent>();
    content->folder = "assets/Level/" + levelName + "/";
    content->bundle = bundle;

    const auto rule = LevelRule::Parse(bundle->Text(content->folder + levelName + "_config.json"));
    if (!rule) co_return refuse("has no usable configuration");
    content->rule = *rule;

    const std::string file = content->folder + levelName + ".scene";
    content->scene = SceneFile::Parse(file, bundle->Text(file));
    int nodes = 0;
    // The count is tested first because the check behind it reads the first node. Decoding and
    // building later take that single root for granted.
    if (content->scene.nodes.size() != 1 || !IsPlainData(content->scene.nodes[0], 0, nodes))
        co_return refuse("has a scene that is more, or less, than a picture");
    if (!co_await content->Decode()) co_return refuse("has damaged pictures, or too many");
    co_return content;
}

// "frog" of ".../icon/frog.png"; empty for a file of another kind.
static std::string NameIn(const std::string& file, const std::string& kind) {
    constexpr std::string_view ending = ".png";
    // For ".../icon/frog.png" and "icon" the name starts 4 + 2 characters after the first slash,
    // which leaves "frog.png", and dropping the 4 of the ending gives "frog".
    const size_t start = file.find("/" + kind + "/");
    if (start == file.npos || !file.ends_with(ending)) return {};
    const std::string name = file.substr(start + kind.size() + 2);
    return name.substr(0, name.size() - ending.size());
}

Task<bool> ClueContent::Decode() {
    // Icons and tips are asked for by name during play and needn't occur in the scene, so they are
    // gathered from the bundle's list of files. The scene's own pictures follow.
    for (const std::string& file : bundle->Names())
        for (const std::string kind : {"icon", "tip"})
            if (const std::string name = NameIn(Bundle::LowerCase(file), kind); !name.empty())
                NotePicture(kind + "/" + name);
    NoteAllOf(scene.nodes[0]);

    std::vector<std::string> files;
    // The map is walked twice, here for the files and below for the results. Its sorted keys give
    // the same order both times, so each sprite meets its own path as long as nothing is added in
    // between.
    for (const auto& [path, picture] : pictures) files.push_back(FileOf(path));
    const std::vector<Sprite> decoded = co_await bundle->LoadSprites(std::move(files), mostPixels);
    // One picture that can't be decoded refuses the whole level.
    if (!std::ranges::all_of(decoded, [](const Sprite& picture) { return bool(picture); })) co_return false;
    for (auto next = decoded.begin(); auto& [path, picture] : pictures) picture = *next++;

    for (auto& [path, figure] : figures)
        figure = co_await WebRequestTool::LoadAssetsContent(folder + path + ".skeleton", bundle);
    // A figure that didn't load is forgotten, so that its setting stays in the scene and is looked
    // up among the app's own.
    std::erase_if(figures, [](const auto& figure) { return !figure.second; });
    co_return true;
}

std::string ClueContent::FileOf(const std::string& picture) const {
    // With both files present, the PNG is taken.
    for (const char* ending : {".png", ".jpg"})
        if (bundle->Has(folder + picture + ending)) return folder + picture + ending;
    return {};
}

// What the bundle doesn't have may be among the app's own pictures.
void ClueContent::NotePicture(const std::string& path) {
    // The index alone makes an empty entry, which decoding fills later. A picture used by several
    // nodes, or written in different cases, gets one entry and is decoded once.
    if (!FileOf(path).empty()) pictures[Bundle::LowerCase(path)];
}

void ClueContent::NoteAllOf(const SceneNode& source) {
    for (const SceneComponent& component : source.components) {
        const std::string path = SettingOf(component, NamesContent);
        if (path.empty()) continue;
        // Figures keep their path as it is written, unlike pictures, so later lookups must use the
        // same case.
        if (component.type == "Skeleton")
            figures[path];
        else
            NotePicture(path);
    }
    for (const SceneNode& child : source.children) NoteAllOf(child);
}

// ---- the picture

// Scene files know the app's own pictures only; the bundle's are put on afterwards.
Ref<Node> ClueContent::MakePicture(Ref<Node> parent) const {
    // The kept scene must stay whole: dressing reads the picture names from it, and a restart
    // builds from it again.
    SceneFile bare = scene;
    LeaveOutOwnPictures(bare.nodes[0]);
    // The builder reports mistakes as faults in the log, so a count that has grown means a flawed
    // picture. It is then dropped before it has joined the stage.
    const int faults = Log::FaultCount();
    std::unique_ptr<Node> picture = SceneBuilder::BuildTemplate(bare);
    if (!picture || Log::FaultCount() != faults) return nullptr;
    Dress(*picture, scene.nodes[0]);
    return Stage::Join(std::move(picture), parent);
}

void ClueContent::LeaveOutOwnPictures(SceneNode& source) const {
    for (SceneComponent& component : source.components)
        std::erase_if(component.settings, [this](const SceneSetting& setting) {
            // With the setting gone, the builder doesn't search the app for a picture that only
            // the bundle has. A name that the bundle lacks is left in place.
            return NamesContent(setting) &&
                   (Picture(setting.value.text) || figures.contains(setting.value.text));
        });
    for (SceneNode& child : source.children) LeaveOutOwnPictures(child);
}

void ClueContent::Dress(Node& node, const SceneNode& source) const {
    for (const SceneComponent& component : source.components) {
        const std::string path = SettingOf(component, NamesContent);
        if (component.type == "Skeleton" && figures.contains(path))
            node.Get<Skeleton>()->SetData(path, figures.at(path));
        if (!Picture(path)) continue;
        if (component.type == "Image") node.Get<Image>()->SetSprite(Picture(path));
        if (component.type == "RawImage") node.Get<RawImage>()->SetTexture(Picture(path).texture);
    }
    // Nodes and their source are paired by position alone. This holds only right after building,
    // before anything adds, removes or reorders children.
    for (int i = 0; i < node.ChildCount(); i++)
        Dress(*node.Child(i), source.children[static_cast<size_t>(i)]);
}

// ---- what actions ask for

Sprite ClueContent::Picture(const std::string& path) const {
    // Keys are stored in lower case, so "Icon/Frog" finds "icon/frog".
    const auto found = pictures.find(Bundle::LowerCase(path));
    return found == pictures.end() ? Sprite() : found->second;
}

Sprite ClueContent::Icon(const std::string& name) const { return Picture("icon/" + name); }
Sprite ClueContent::Hint() const { return Picture("tip/" + rule.titp_all_pictureName); }

std::string ClueContent::Sound(const std::string& name) const {
    return bundle->Text(folder + "music/" + name + ".mp3");
}
