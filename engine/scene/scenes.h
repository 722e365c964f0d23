#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/core/task.h"
#include "engine/scene/fields.h"
#include "engine/scene/node.h"

// Scene files: `scenes/NAME.scene` among the built-in files.
namespace Scenes {

// Asks for another scene. The change happens between frames; the last request of a frame wins.
void Load(const std::string& name);
// Prepares a scene without showing it. It stays ready until released, and then replaces the current one.
void Prepare(const std::string& name);
void ReleasePrepared();
Ref<Node> Prepared();  // it isn't on the stage; none once it is, or was never asked for

const std::string& Active();  // the name of the scene on screen
bool IsChanging();            // a request waits for the end of this frame
void Run();                   // the main loop's step between frames
void Forget();                // for tests: no scene is active, wanted or prepared

}  // namespace Scenes

// A piece of scene to make copies of: `templates/PATH.scene`. Scene files name it by its path.
class Template {
public:
    Template() = default;
    Template(std::string path) : path(std::move(path)) {}
    Template(const char* path) : path(path) {}

    explicit operator bool() const { return !path.empty(); }
    const std::string& Path() const { return path; }
    // A new copy, created before the call returns; none when there is no such template.
    Ref<Node> Make(Ref<Node> parent = nullptr) const;
    std::unique_ptr<Node> Build() const;  // one that isn't alive, to look at

private:
    std::string path;
};

PLAIN_FIELD(Template, "a template's path");
