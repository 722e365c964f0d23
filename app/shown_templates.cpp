/*
 * Notes through a hook in SceneBuilder which node was copied from which scene file, and logs the
 * files whose copies can be seen.
 */
#include "app/shown_templates.h"

#include <set>
#include <string>
#include <vector>

#include "engine/core/log.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/scenes.h"

namespace {

struct Copy {
    // Turns null when the node is gone, by which Log finds the entries to drop.
    Ref<Node> node;
    std::string path;
};
std::vector<Copy> copies;

void Remember(Node& copy, const SceneFile& original) { copies.push_back({&copy, original.path}); }

}  // namespace

void ShownTemplates::Log() {
    // The hook is set only here, so the first call merely names the active scene and starts the
    // collecting.
    SceneBuilder::onCopy = Remember;
    std::erase_if(copies, [](const Copy& copy) { return !copy.node; });
    // A set names each file once, in a steady order.
    std::set<std::string> paths;
    for (const Copy& copy : copies)
        if (ScreenReader::Shows(*copy.node)) paths.insert(copy.path);
    std::string line = "on screen: scenes/" + Scenes::Active() + ".scene";
    for (const std::string& path : paths) line += " " + path;
    ::Log::Write(line);
}
