/*
 * Keeps the active scene's name, one waiting request and one prepared scene in a single state, and
 * changes scenes only when Run is called. Load and ReleasePrepared just leave a mark there; Run
 * reads or takes the scene and passes it to Show, which sets name and canvas between the end of
 * the old nodes and the arrival of the new ones. Templates use the same builder, but join the
 * stage at once.
 */
#include "engine/scene/scenes.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/files/built_in.h"
#include "engine/scene/scene_builder.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"

namespace {

struct Prepared {
    std::string name;
    std::unique_ptr<SceneFile> file;
    std::unique_ptr<Node> nodes;
};

struct State {
    std::string active, wanted;
    Prepared prepared;
    bool released = false;
};
State& All() {
    // Never deleted, so that code running at program exit can still use it.
    static State& state = *new State;
    return state;
}

// Without such a file the result has no nodes, and Show then leaves the current scene as it is.
Prepared ReadScene(const std::string& name) {
    const std::string path = "scenes/" + name + ".scene";
    const auto text = BuiltIn::Read(path);
    if (!text) {
        Log::Fault("no scene " + path);
        return {};
    }
    // The parsed file stays with the nodes because its canvas line is applied only when the scene
    // is shown.
    Prepared scene{name, std::make_unique<SceneFile>(SceneFile::Parse(path, *text)), nullptr};
    scene.nodes = SceneBuilder::BuildScene(*scene.file);
    scene.nodes->name = name;
    return scene;
}

void SetCanvas(const SceneFile& file) {
    Vec2 reference{1440, 2560};
    float match = Screen::IsWide() ? 1 : 0;
    for (const SceneSetting& setting : file.canvas) {
        // Canvas settings are read without any nodes to refer to, so this finder answers each
        // search with an empty reference.
        struct Nowhere : SceneFinder {
            AnyRef Find(std::string_view, std::string_view) const override { return {}; }
        } nowhere;
        if (setting.name == "reference")
            FieldType<Vec2>::Read(reference, setting.value, nowhere);
        else if (setting.name == "match")
            FieldType<float>::Read(match, setting.value, nowhere);
        else
            Log::Fault(Format("{}:{}: canvas has no setting '{}'", file.path, setting.line, setting.name));
    }
    Screen::SetReference(reference, match);
}

void Show(Prepared scene) {
    if (!scene.nodes) return;
    // The hooks of each scene find their own name and canvas.
    Stage::Scene()->Destroy();
    All().active = scene.name;
    SetCanvas(*scene.file);
    Stage::Replace(std::move(scene.nodes));
}

}  // namespace

namespace Scenes {

void Load(const std::string& name) { All().wanted = name; }

void Prepare(const std::string& name) {
    All().prepared = ReadScene(name);
    All().released = false;
}
void ReleasePrepared() { All().released = true; }
Ref<Node> Prepared() { return All().prepared.nodes.get(); }

const std::string& Active() { return All().active; }
bool IsChanging() { return !All().wanted.empty() || (All().released && All().prepared.nodes); }

void Forget() { All() = {}; }

// A requested scene goes first. A prepared one released in the same frame keeps its mark and
// follows at the next Run.
void Run() {
    State& state = All();
    if (!state.wanted.empty()) {
        // Emptied before Show, so that a Load from a hook of either scene is kept for the next
        // Run.
        const std::string name = std::exchange(state.wanted, {});
        Show(ReadScene(name));
    } else if (state.released && state.prepared.nodes) {
        state.released = false;
        Show(std::exchange(state.prepared, {}));
    }
}

}  // namespace Scenes

std::unique_ptr<Node> Template::Build() const {
    const SceneFile* const file = path.empty() ? nullptr : FindTemplate(path);
    if (file) return SceneBuilder::BuildTemplate(*file);
    Log::Fault("no template '" + path + "'");
    return nullptr;
}

Ref<Node> Template::Make(Ref<Node> parent) const {
    std::unique_ptr<Node> made = Build();
    return made ? Stage::Join(std::move(made), parent) : nullptr;
}

// The path is stored even if reading fails. An empty one is valid and means no template.
bool FieldType<Template>::Read(Template& field, const SceneValue& value, const SceneFinder&) {
    field = value.text;
    return value.text.empty() || FindTemplate(value.text) != nullptr;
}
