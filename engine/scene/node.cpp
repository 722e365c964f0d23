/*
 * Keeps the tree of nodes, in which each parent owns its children, and works out which nodes are
 * active and where they lie. Detach and Adopt pass ownership along when a node moves.
 * RefreshActive spreads a change of activity downwards and then runs the hooks; since a hook may
 * change or destroy any part of the tree, components are gathered as Refs and tested again before
 * each use. Placement is lazy: setters call Moved, which marks the cached matrices below as stale,
 * and ToCanvas rebuilds them on demand.
 */
#include "engine/scene/node.h"

#include <utility>

#include "engine/scene/stage.h"

Ref<Node> Node::Make(std::string name, Ref<Node> parent) {
    std::unique_ptr<Node> node(new Node);
    node->name = std::move(name);
    Node* made = node.get();
    (parent ? *parent : *Stage::Scene()).Adopt(std::move(node));
    return made;
}

Node::~Node() = default;

// ---- family

Ref<Node> Node::Child(int index) const {
    return index >= 0 && index < ChildCount() ? children[static_cast<size_t>(index)].get() : nullptr;
}

// Each part names a direct child of the node reached so far, and the first child of that name is
// taken without trying a namesake later. An empty path gives null, not the node itself.
Ref<Node> Node::Find(std::string_view path) const {
    const Node* at = this;
    while (at && !path.empty()) {
        const size_t end = std::min(path.find('/'), path.size());
        const std::string_view part = path.substr(0, end);
        path.remove_prefix(std::min(end + 1, path.size()));
        const Node* next = nullptr;
        for (const auto& child : at->children)
            if (child->name == part) {
                next = child.get();
                break;
            }
        at = next;
    }
    return at == this ? nullptr : const_cast<Node*>(at);
}

// Depth first: a child is tested before its own subtree, and that subtree before the next sibling.
Ref<Node> Node::FindDeep(std::string_view wanted) const {
    for (const auto& child : children) {
        if (child->name == wanted) return child.get();
        if (Ref<Node> found = child->FindDeep(wanted)) return found;
    }
    return nullptr;
}

int Node::SiblingIndex() const {
    if (!parent) return 0;
    for (size_t i = 0; i < parent->children.size(); i++)
        if (parent->children[i].get() == this) return static_cast<int>(i);
    return 0;
}

void Node::SetSiblingIndex(int index) {
    if (!parent) return;
    auto& all = parent->children;
    // The clamp lets any index through: -1 moves the node to the front, a too large one to the
    // end.
    const int from = SiblingIndex(), to = std::clamp(index, 0, static_cast<int>(all.size()) - 1);
    if (from == to) return;
    // Rotating only the stretch between both places keeps the others in order: in A B C D E,
    // moving 1 to 3 gives A C D B E, and 3 to 1 gives A D B C E.
    if (from < to)
        std::rotate(all.begin() + from, all.begin() + from + 1, all.begin() + to + 1);
    else
        std::rotate(all.begin() + to, all.begin() + from, all.begin() + from + 1);
    parent->RequestLayout();
}

// The caller becomes the owner and the node dies if the result is dropped. Activity and cached
// matrices stay as they were, so whoever attaches it again must bring them up to date. Null for a
// node without a parent.
std::unique_ptr<Node> Node::Detach() {
    Node* const from = parent;
    if (!from) return nullptr;
    const auto place = from->children.begin() + SiblingIndex();
    std::unique_ptr<Node> self = std::move(*place);
    from->children.erase(place);
    parent = nullptr;
    from->RequestLayout();
    return self;
}

void Node::Adopt(std::unique_ptr<Node> child, int index) {
    Node* const made = child.get();
    made->parent = this;
    children.insert(children.begin() + std::clamp(index, 0, ChildCount()), std::move(child));
    // Moved stops at a node that is not placed, so the flag is raised first to make sure that the
    // matrices go stale and OnRectChanged runs.
    made->placed = true;
    made->Moved();
    made->RefreshActive();
    RequestLayout();
}

void Node::SetParent(Ref<Node> to, bool keepOnScreen) {
    Node* const target = to ? to.Get() : Stage::Scene().Get();
    // The root cannot move, and a node cannot go below itself or its own descendants, which would
    // close a ring of owners.
    if (!parent || target == parent || target->IsBelow(this)) return;
    // Both depend on the old parent, so they must be taken before Detach.
    const Vec2 size = Size();
    const Matrix before = ToCanvas();
    std::unique_ptr<Node> self = Detach();
    target->Adopt(std::move(self));
    if (!keepOnScreen) return;
    // Solves target * local = before, then takes local apart: the angle and x scale come from its
    // first axis, the y scale from the determinant, so mirroring shows as a negative y scale. With
    // a = 0, b = 2, c = -3, d = 0 that gives 90 degrees and a scale of 2 by 3.
    const Matrix local = target->ToCanvas().Inverse() * before;
    rotation = std::atan2(local.b, local.a) * 57.29578f;
    const float sx = std::hypot(local.a, local.b);
    scale = {sx, sx == 0 ? 0 : (local.a * local.d - local.b * local.c) / sx};
    SetSize(size);
    SetLocalPosition({local.tx, local.ty});
}

// A node counts as below itself.
bool Node::IsBelow(const Node* ancestor) const {
    for (const Node* at = this; at; at = at->parent)
        if (at == ancestor) return true;
    return false;
}

// The topmost node is left out: in a tree Top, A, B the path of B is "A/B".
std::string Node::Path() const { return parent && parent->parent ? parent->Path() + "/" + name : name; }

void Node::ForEachBelow(const std::function<void(const Node&)>& visit) const {
    visit(*this);
    // By index, so that a visit may append children without breaking the loop.
    for (size_t i = 0; i < children.size(); i++) children[i]->ForEachBelow(visit);
}

std::vector<Ref<Component>> Node::AllComponents() const {
    std::vector<Ref<Component>> all;
    ForEachBelow([&](const Node& at) {
        for (const auto& component : at.components) all.push_back(component.get());
    });
    return all;
}

// ---- life

void Node::SetActive(bool on) {
    if (activeSelf == on || dying) return;
    activeSelf = on;
    RefreshActive();
    if (parent) parent->RequestLayout();
}

// Sets the flags of the whole subtree before any hook runs, so hooks see a consistent state. A
// child switched off itself stays inactive with all below it.
void Node::MarkActive(bool on, std::vector<Ref<Component>>& affected) {
    active = on;
    for (const auto& component : components) affected.push_back(component.get());
    for (const auto& child : children)
        if (child->activeSelf && child->active != on) child->MarkActive(on, affected);
}

void Node::RefreshActive() {
    // Without a parent only the root can be active, so a subtree under construction runs no hooks
    // until it is adopted.
    const bool wanted = activeSelf && (!parent ? this == &Stage::Root() : parent->active);
    if (wanted == active) return;
    std::vector<Ref<Component>> affected;
    MarkActive(wanted, affected);
    if (!wanted) {
        // An earlier hook may have destroyed the component or activated its node again, hence the
        // test; after Disable the component may be gone too.
        for (const Ref<Component>& component : affected)
            if (component && !component->node->active) {
                Stage::Disable(*component);
                if (component) component->StopRoutines();
            }
        return;
    }
    // All creates of the subtree come before the first enable, so OnEnable can rely on its
    // neighbours being created.
    for (const Ref<Component>& component : affected) {
        if (!component || component->created || !component->node->active) continue;
        // Set before the hook, so that a hook which switches the node off and on does not run it
        // twice.
        component->created = true;
        Component& it = *component;
        Guarded([&] { return it.Describe("create"); }, [&] { it.OnCreate(); });
    }
    for (const Ref<Component>& component : affected)
        if (component && component->IsActive()) Stage::Enable(*component);
}

// Needs a concrete class, since create is null for an abstract one. On an inactive node OnCreate
// waits for RefreshActive.
Component* Node::AddComponent(const ComponentClass& kind) {
    std::unique_ptr<Component> made(kind.create());
    Component* const component = made.get();
    component->kind = &kind;
    const_cast<Node*&>(component->node) = this;
    components.push_back(std::move(made));
    if (!active) return component;
    component->created = true;
    // OnCreate may destroy the node; the Ref tells whether the component is still there to be
    // enabled.
    const Ref<Component> kept = component;
    Guarded([&] { return component->Describe("create"); }, [&] { component->OnCreate(); });
    if (kept && component->IsActive()) Stage::Enable(*component);
    return component;
}

void Node::Destroy() {
    if (dying || this == &Stage::Root()) return;
    // From here on Destroy and SetActive on this node do nothing, even when its own hooks call
    // them.
    dying = true;
    const std::vector<Ref<Component>> all = AllComponents();
    // Everything is disabled before the first OnDestroy. That hook then runs only for components
    // whose OnCreate was called.
    for (const Ref<Component>& component : all)
        if (component) Stage::Disable(*component);
    for (const Ref<Component>& component : all) {
        // A hook may destroy a node above or below this one, which comes by here again.
        if (!component || !std::exchange(component->created, false)) continue;
        Component& it = *component;
        Guarded([&] { return it.Describe("destroy"); }, [&] { it.OnDestroy(); });
    }
    std::unique_ptr<Node> self = Detach();
    active = false;
    std::vector<Node*> nodes;
    ForEachBelow([&](const Node& at) { nodes.push_back(const_cast<Node*>(&at)); });
    for (Node* at : nodes) {
        at->active = false;
        at->dying = true;
        for (const auto& component : at->components) component->Forget();
        at->Forget();
    }
    // Ownership goes to Stage instead of ending here, as the call may come from a hook of this
    // very node.
    if (self) Stage::Bury(std::move(self));
}

void Node::SurviveScenes() {
    if (survives) return;
    survives = true;
    if (parent == &Stage::Root()) return;
    std::unique_ptr<Node> self = Detach();
    parent = &Stage::Root();  // it stays active on the way: no hook runs
    parent->children.push_back(std::move(self));
    placed = true;
    Moved();
}

// Copies the tree, names, rectangles and switches, but leaves the components' fields to Copy: a
// reference may point to a node whose twin does not exist yet.
void Node::CopyInto(Node& copy, CopyMap& copies) const {
    copies[this] = &copy;
    copy.name = name;
    copy.activeSelf = activeSelf;
    copy.anchorMin = anchorMin;
    copy.anchorMax = anchorMax;
    copy.pivot = pivot;
    copy.anchoredPosition = anchoredPosition;
    copy.sizeDelta = sizeDelta;
    copy.scale = scale;
    copy.rotation = rotation;
    for (const auto& component : components) {
        // The copy has no parent and is inactive, so no OnCreate runs here.
        Component* const twin = copy.AddComponent(*component->kind);
        twin->enabled = component->enabled;
        copies[component.get()] = twin;
    }
    for (const auto& child : children) {
        std::unique_ptr<Node> twin(new Node);
        child->CopyInto(*twin, copies);
        twin->parent = &copy;
        copy.children.push_back(std::move(twin));
    }
}

Ref<Node> Node::Copy(Ref<Node> to) const {
    std::unique_ptr<Node> copy(new Node);
    Node* const made = copy.get();
    CopyMap copies;
    CopyInto(*copy, copies);
    // The map holds nodes as well, so the components are picked out. It is unordered, and OnCopied
    // therefore runs in no fixed order.
    std::vector<std::pair<const Component*, Component*>> pairs;
    for (const auto& [original, twin] : copies)
        if (const auto* from = dynamic_cast<const Component*>(original))
            pairs.emplace_back(from, static_cast<Component*>(twin));
    for (const auto& [original, twin] : pairs) {
        Fields from, into;
        const_cast<Component*>(original)->DescribeFields(from);
        twin->DescribeFields(into);
        // Both sides are of the same class and describe their fields in the same order, so equal
        // indices mean the same field.
        for (size_t i = 0; i < from.all.size() && i < into.all.size(); i++)
            into.all[i].kind->copy(into.all[i].place, from.all[i].place, copies);
        twin->OnCopied(*original);
    }
    Node* const target = to ? to.Get() : parent ? parent : Stage::Scene().Get();
    // Adopted last, so that OnCreate and OnEnable find the fields already filled.
    target->Adopt(std::move(copy));
    return made;
}

// ---- rectangle

void Node::Moved() {
    // ToCanvas places the parents first, so below a node that is not placed nothing is. Several
    // changes in a row thus cost one walk and one OnRectChanged, until somebody asks for the
    // matrix again.
    if (!placed) return;
    placed = false;
    for (const auto& child : children) child->Moved();
    for (const auto& component : components) component->OnRectChanged();
}

void Node::RequestLayout() {
    if (active) Stage::RequestLayout(this);
}

void Node::SetAnchors(Vec2 min, Vec2 max) {
    if (min == anchorMin && max == anchorMax) return;
    anchorMin = min;
    anchorMax = max;
    Moved();
}

void Node::SetPivot(Vec2 to) {
    if (to == pivot) return;
    pivot = to;
    Moved();
}

void Node::SetAnchoredPosition(Vec2 position) {
    if (position == anchoredPosition) return;
    anchoredPosition = position;
    Moved();
}

void Node::SetSizeDelta(Vec2 size) {
    if (size == sizeDelta) return;
    sizeDelta = size;
    Moved();
    RequestLayout();
    // The parent may arrange its children by their size, so it is laid out anew too.
    if (parent) parent->RequestLayout();
}

// min and max are the distances of the corners from their anchors. With min (10,20), max (-10,-20)
// and a centred pivot, sizeDelta becomes (-20,-40) and the position (0,0).
void Node::SetOffsets(Vec2 min, Vec2 max) {
    SetSizeDelta(max - min);
    SetAnchoredPosition(min + (max - min) * pivot);
}

// The reverse of Size: in a parent 720 wide with anchors at 0 and 1, a width of 700 needs a
// sizeDelta of -20.
void Node::SetSize(Vec2 size) {
    const Vec2 outer = parent ? parent->Size() : Vec2{};
    SetSizeDelta(size - outer * (anchorMax - anchorMin));
}

Vec2 Node::Size() const {
    if (anchorMin == anchorMax || !parent) return sizeDelta;
    return parent->Size() * (anchorMax - anchorMin) + sizeDelta;
}

// The origin is the pivot: 200 by 100 with pivot (.5,0) reaches from -100 to 100 across and from 0
// to 100 in height.
Rect Node::LocalRect() const {
    const Vec2 size = Size();
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

Vec2 Node::LocalPosition() const {
    if (!parent) return anchoredPosition;
    const Rect outer = parent->LocalRect();
    // Between spread anchors the reference point lies at the pivot's share of the way: anchors 0
    // and 1 with pivot .5 give the parent's middle.
    const Vec2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
    return outer.Min() + outer.Size() * anchor + anchoredPosition;
}

void Node::SetLocalPosition(Vec2 position) {
    // LocalPosition is anchoredPosition plus a part that does not depend on it, so adding the
    // missing difference lands exactly on the target.
    SetAnchoredPosition(anchoredPosition + position - LocalPosition());
}

void Node::SetScale(Vec2 to) {
    if (to == scale) return;
    scale = to;
    Moved();
}

void Node::SetRotation(float degrees) {
    if (degrees == rotation) return;
    rotation = degrees;
    Moved();
}

// ---- on the screen

const Matrix& Node::ToCanvas() const {
    // Whatever changes a value used here must call Moved, or the old matrix stays in use.
    if (!placed) {
        const Matrix own = Matrix::Place(LocalPosition(), rotation, scale);
        toCanvas = parent ? parent->ToCanvas() * own : own;
        placed = true;
    }
    return toCanvas;
}

Vec2 Node::CanvasPosition() const {
    // Layouts still waiting could move the node, so they are done first.
    Stage::FlushLayout();
    const Matrix& m = ToCanvas();
    return {m.tx, m.ty};
}

void Node::SetWorldPosition(Vec2 position) {
    // One world unit is 100 canvas units: (1,2) becomes (100,200) and is then turned into the
    // parent's coordinates. A node without a parent stays put.
    if (parent) SetLocalPosition(parent->FromCanvas(position * 100));
}

Vec2 Node::WorldScale() const {
    Vec2 all{.01f, .01f};
    for (const Node* at = this; at; at = at->parent) all = all * at->scale;
    return all;
}

Rect Node::WorldRect() const {
    Stage::FlushLayout();
    // Only the centre goes through the matrix; the size is merely scaled, so a rotated node gets
    // an upright rectangle. WorldCorners keeps the rotation.
    return Rect::Around(ToCanvas() * LocalRect().Centre() / 100, Size() * WorldScale());
}

std::vector<Vec2> Node::WorldCorners() const {
    Stage::FlushLayout();
    const Rect r = LocalRect();
    const Matrix& m = ToCanvas();
    return {m * r.Min() / 100, m * Vec2{r.x, r.Top()} / 100, m * Vec2{r.Right(), r.Top()} / 100,
            m * Vec2{r.Right(), r.y} / 100};
}
