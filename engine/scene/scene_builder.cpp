/*
 * Turns a parsed scene file into a tree of nodes in two passes. Make and Fill go down the file
 * recursively, copy templates, place nodes and create components, and note each component's
 * settings as pending. SetFields reads those settings once the whole tree stands, so a reference
 * may name a node that comes later in the file. What can't be used is reported with its file and
 * line, and building goes on. Nodes are linked directly through parent and children, on the heap,
 * so the pointers noted in the first pass stay good.
 */
#include "engine/scene/scene_builder.h"

#include <algorithm>
#include <map>

#include "engine/core/format.h"
#include "engine/files/built_in.h"

namespace {

constexpr size_t deepestCopy = 20;
constexpr int mostNodes = 20'000;  // then no further template is copied

void Complain(const SceneFile& file, int line, const std::string& node, const std::string& what) {
    Log::Fault(Format("{}:{}: {}: {}", file.path, line, node, what));
}

// For settings of nodes, which are read before the tree is complete: a reference would come out as
// none.
struct NoFinder : SceneFinder {
    AnyRef Find(std::string_view, std::string_view) const override { return {}; }
};

template <class T>
bool Read(T& into, const SceneValue& value) {
    return FieldType<T>::Read(into, value, NoFinder{});
}

// "top", "bottom left", "stretch", "stretch top", "top-left": shares of the parent's rectangle.
bool ReadAnchors(std::string_view text, Vec2& min, Vec2& max) {
    // Words are looked for anywhere in the text, so their order and what separates them don't
    // matter.
    const auto has = [&](std::string_view word) { return text.find(word) != std::string_view::npos; };
    const bool stretch = has("stretch");
    if (!stretch && !has("top") && !has("bottom") && !has("left") && !has("right") && !has("centre"))
        return false;
    const bool row = has("top") || has("bottom"), column = has("left") || has("right");
    // "stretch top" gives 0.5,1 here and is then widened in x alone, to 0,1 and 1,1: a line along
    // the parent's upper edge. "stretch" by itself becomes 0,0 and 1,1, the whole parent.
    min = {has("right") ? 1.f : has("left") ? 0.f : .5f, has("top") ? 1.f : has("bottom") ? 0.f : .5f};
    max = min;
    if (stretch && !column) min.x = 0, max.x = 1;
    if (stretch && !row) min.y = 0, max.y = 1;
    return true;
}

// Looks outwards: first below the component's own node, then below each node around it.
class Finder : public SceneFinder {
public:
    Finder(const Node& from, const Node* scope) : from(from), scope(scope) {}

    AnyRef Find(std::string_view path, std::string_view type) const override {
        const Node* const target = FindNode(path);
        if (!target) return {};
        if (type == "Node") return AnyRef(target);
        // A known type takes the first component that it covers. The name "Component" takes the
        // first of whatever kind, as long as no kind is registered under it.
        const ComponentClass* const kind = Components::Find(type);
        for (const auto& component : target->Components())
            if (kind ? kind->covers(component.get()) : type == "Component") return AnyRef(component.get());
        return {};
    }

private:
    // From a button, "Panel/Title" looks for a Panel below the button that has a child Title, then
    // does the same below the button's parent, and so on outwards. A node on the way out can
    // itself be the answer if the path is a single name. The scope is searched too before the
    // climb stops there.
    const Node* FindNode(std::string_view path) const {
        if (path.empty() || path == "none") return nullptr;
        if (path == ".") return &from;
        const std::string_view first = path.substr(0, path.find('/'));
        for (const Node* around = &from; around; around = around->Parent().Get()) {
            if (around->name == first && first.size() == path.size()) return around;
            const Node* found = nullptr;
            Search(*around, first, path, found);
            if (found) return found;
            if (around == scope) break;
        }
        return nullptr;
    }
    // Depth first, a child before what lies below it. A child with the right name but without the
    // rest of the path doesn't end the search. `found` is shared by all levels, so a hit stops
    // every loop.
    static void Search(const Node& below, std::string_view first, std::string_view path, const Node*& found) {
        for (int i = 0; i < below.ChildCount() && !found; i++) {
            const Node& child = *below.Child(i);
            if (child.name == first)
                found =
                    first.size() == path.size() ? &child : child.Find(path.substr(first.size() + 1)).Get();
            if (!found) Search(child, first, path, found);
        }
    }

    const Node& from;
    const Node* scope;
};

}  // namespace

const SceneFile* FindTemplate(const std::string& path) {
    static std::map<std::string, std::unique_ptr<SceneFile>>& read =
        *new std::map<std::string, std::unique_ptr<SceneFile>>;
    // The folder is part of the key, so the same path is read anew when the built-in folder
    // changes.
    const std::string key = BuiltIn::Folder() + "/" + path;
    const auto known = read.find(key);
    if (known != read.end()) return known->second.get();
    const std::string file = "templates/" + path + ".scene";
    const auto text = BuiltIn::Read(file);
    // A missing file isn't remembered: the next call looks for it again.
    if (!text) return nullptr;
    // The map holds pointers, so a template's address stays the same while others are added;
    // `copying` and `pending` rely on that.
    return (read[key] = std::make_unique<SceneFile>(SceneFile::Parse(file, *text))).get();
}

std::unique_ptr<Node> SceneBuilder::BuildScene(const SceneFile& file) {
    SceneBuilder builder;
    std::unique_ptr<Node> root(new Node);
    for (const SceneNode& source : file.nodes) {
        // The root is the scope, so references may reach across the whole scene.
        std::unique_ptr<Node> child = builder.Make(source, file, root.get());
        child->parent = root.get();
        root->children.push_back(std::move(child));
    }
    builder.SetFields();
    return root;
}

std::unique_ptr<Node> SceneBuilder::BuildTemplate(const SceneFile& file) {
    if (file.nodes.size() != 1) {
        // With several nodes the first is still built.
        Log::Fault(Format("{}: a template holds one node, not {}", file.path, file.nodes.size()));
        if (file.nodes.empty()) return nullptr;
    }
    SceneBuilder builder;
    std::unique_ptr<Node> root = builder.Make(file.nodes.front(), file, nullptr);
    builder.SetFields();
    if (onCopy) onCopy(*root, file);
    return root;
}

// Makes a node and all below it. Without a scope the node is its own, which keeps a template's
// references inside the copy. The caller links the result to its parent.
std::unique_ptr<Node> SceneBuilder::Make(const SceneNode& source, const SceneFile& file, const Node* scope) {
    std::unique_ptr<Node> node;
    const SceneFile* const original = source.copyOf.empty() ? nullptr : FindTemplate(source.copyOf);
    // A template that is already being copied further out would contain itself without end. It
    // leaves `copying` when its copy is done, so two copies side by side are fine. The count comes
    // last and is skipped when an earlier test has settled the matter.
    const bool isEndless =
        std::ranges::count(copying, original) > 0 || copying.size() >= deepestCopy || ++made > mostNodes;
    if (original && !original->nodes.empty() && !isEndless) {
        copying.push_back(original);
        node = Make(original->nodes.front(), *original, nullptr);
        copying.pop_back();
        // The copy still has the template's name and settings here, and its components' fields are
        // not set yet.
        if (onCopy) onCopy(*node, *original);
    } else {
        if (!source.copyOf.empty())
            Complain(file, source.line, source.name,
                     (original && isEndless ? "no end to the copies of '" : "no template '") + source.copyOf +
                         "'");
        // A plain node stands in for the copy, so that the settings and children written under it
        // still have a place.
        node.reset(new Node);
    }
    // A copy goes by the name in this file, and SetFields already sees that name when it looks up
    // references.
    node->name = source.name;
    Fill(*node, source, file, scope ? *scope : *node);
    return node;
}

void SceneBuilder::Fill(Node& node, const SceneNode& source, const SceneFile& file, const Node& scope) {
    // Anchors before places: a stretched node's offsets depend on them.
    for (const bool anchors : {true, false})
        for (const SceneSetting& setting : source.settings)
            if ((setting.name == "anchor" || setting.name == "pivot") == anchors)
                SetPlace(node, setting, file);
    AddComponents(node, source, file, scope);
    for (const SceneNode& child : source.children) {
        if (child.changes) {
            // A direct child, or a path such as "a/b", goes before a node of that name deeper
            // down.
            Node* target = node.Find(child.name).Get();
            if (!target) target = node.FindDeep(child.name).Get();
            if (target)
                Fill(*target, child, file, scope);
            else
                Complain(file, child.line, child.name, "the template has no such node to change");
            continue;
        }
        std::unique_ptr<Node> made = Make(child, file, &scope);
        made->parent = &node;
        node.children.push_back(std::move(made));
    }
}

void SceneBuilder::AddComponents(Node& node, const SceneNode& source, const SceneFile& file,
                                 const Node& scope) {
    for (const SceneComponent& wanted : source.components) {
        const ComponentClass* const kind = ::Components::Find(wanted.type);
        if (!kind || !kind->create) {
            Complain(file, wanted.line, source.name, "no component '" + wanted.type + "'");
            continue;
        }
        // A copy of a template changes the component that came with it rather than getting a second one.
        Component* component = nullptr;
        // On a plain node two lines of one type make two components. In a copy or a changed node
        // the second line finds the first one's component. The kind must be the same; a derived
        // one doesn't count, and the last match wins.
        if (!source.copyOf.empty() || source.changes)
            for (const auto& present : node.components)
                if (present->kind == kind) component = present.get();
        if (!component) component = node.AddComponent(*kind);
        // Source and file are kept as pointers, so the parsed file must outlive the builder.
        pending.push_back({component, &wanted, &file, &scope});
    }
}

void SceneBuilder::SetPlace(Node& node, const SceneSetting& setting, const SceneFile& file) {
    const SceneValue& value = setting.value;
    bool ok = true;
    Vec2 pair;
    if (setting.name == "anchor") {
        Rect shares;
        ok = ReadAnchors(value.text, node.anchorMin, node.anchorMax);
        // Words first, then four numbers: 0,0.5,1,0.5 puts the anchors at 0,0.5 and 1,0.5,
        // stretched in x.
        if (!ok && (ok = Read(shares, value))) {
            node.anchorMin = shares.Min();
            node.anchorMax = shares.Size();  // written as minx,miny,maxx,maxy
        }
        // The default of 100 would make a stretched node 100 units longer than the distance of its
        // anchors. A "size" setting comes in the later pass and can still change this.
        if (ok && node.anchorMin.x != node.anchorMax.x) node.sizeDelta.x = 0;
        if (ok && node.anchorMin.y != node.anchorMax.y) node.sizeDelta.y = 0;
    } else if (setting.name == "pivot") {
        Vec2 unused;
        ok = ReadAnchors(value.text, node.pivot, unused) || Read(node.pivot, value);
    } else if (setting.name == "pos") {
        ok = Read(node.anchoredPosition, value);
    } else if (setting.name == "size") {
        ok = Read(node.sizeDelta, value);
    } else if (setting.name == "inset") {  // of a stretched node: left,bottom,right,top
        Rect inset;
        ok = Read(inset, value);
        // The upper right corner is measured inwards, hence the minus: 10,20,30,40 puts it 30 left
        // of and 40 below its anchor.
        if (ok) node.SetOffsets({inset.x, inset.y}, {-inset.width, -inset.height});
    } else if (setting.name == "scale") {
        ok = Read(pair, value);
        // A single number serves both axes: 2 becomes 2,2.
        if (!ok && (ok = Read(pair.x, value))) pair.y = pair.x;
        if (ok) node.scale = pair;
    } else if (setting.name == "turn") {
        ok = Read(node.rotation, value);
    } else if (setting.name == "active") {
        ok = Read(node.activeSelf, value);
    } else {
        return Complain(file, setting.line, node.name, "a node has no setting '" + setting.name + "'");
    }
    if (!ok) Complain(file, setting.line, node.name, Format("{}={} can't be read", setting.name, value.text));
}

void SceneBuilder::SetFields() {
    // A template's own settings were noted before those of the node that copies it, so the copy's
    // values are written last and win.
    for (const Pending& next : pending) {
        Fields fields;
        next.component->DescribeFields(fields);
        // Built per entry, because a component changed from outside its template has two: the
        // template's, which looks up references within the copy, and the outer one, which may look
        // further out.
        const Finder finder(*next.component->node, next.scope);
        for (const SceneSetting& setting : next.source->settings) {
            const std::string where = next.component->node->name + " " + next.source->type;
            if (setting.name == "enabled") {
                Read(next.component->enabled, setting.value);
                continue;
            }
            const Field* const field = fields.Find(setting.name);
            if (!field)
                Complain(*next.file, setting.line, where, "no field '" + setting.name + "'");
            else if (!field->kind->read(field->place, setting.value, finder))
                Complain(*next.file, setting.line, where,
                         Format("{}={} should be {}", setting.name,
                                setting.value.isList ? "[...]" : setting.value.text, field->kind->expects));
        }
    }
}
