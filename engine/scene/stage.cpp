/*
 * Gives components their turns through lists in one shared state. Enable queues a component for
 * RunStarts, which calls OnStart and then enters it in the lists that RunFrames and RunFixedSteps
 * go through. Layout requests and destroyed nodes are gathered in the same way until FlushLayout
 * and BuryDead deal with them. Hooks can add to these lists while they are worked through, so each
 * pass first settles which entries it takes.
 */
#include "engine/scene/stage.h"

#include "engine/core/clock.h"
#include "engine/scene/routine.h"
#include "engine/scene/screen.h"

namespace {

constexpr double fixedStep = 1.0 / 50;

struct State {
    Node* root = nullptr;
    Ref<Node> scene;
    std::vector<Ref<Component>> starts, frames, steps;
    std::vector<Ref<Node>> layout;
    std::vector<std::unique_ptr<Node>> dead;
    double stepsDone = 0;
    bool flushing = false;
};
State& All() {
    static State& state = *new State;
    return state;
}

// Takes the list as it is now; what is added meanwhile waits for the next call.
template <class Run>
void RunEach(std::vector<Ref<Component>>& list, Run run) {
    // Goes by index, since a hook that adds to the list may move its storage. If two of five
    // entries drop out, kept ends at 3, places 3 and 4 are erased, and whatever was added from 5
    // on closes up behind.
    const size_t count = list.size();
    size_t kept = 0;
    for (size_t i = 0; i < count; i++) {
        Component* const component = list[i].Get();
        if (component && run(*component)) list[kept++] = list[i];
    }
    list.erase(list.begin() + static_cast<std::ptrdiff_t>(kept),
               list.begin() + static_cast<std::ptrdiff_t>(count));
}

// Each node once, and after everything below it.
std::vector<Ref<Node>> InnerFirst(std::vector<Ref<Node>> nodes) {
    std::vector<std::pair<int, Node*>> order;
    for (const Ref<Node>& node : nodes) {
        // Counts downwards, so that plain sorting puts the deepest first: the root gets -1, its
        // child -2. A node that asked twice gives two equal pairs, which end up side by side for
        // unique to remove.
        int depth = 0;
        for (Ref<Node> at = node; at; at = at->Parent()) depth--;
        if (node) order.emplace_back(depth, node.Get());
    }
    std::sort(order.begin(), order.end());
    order.erase(std::unique(order.begin(), order.end()), order.end());
    nodes.clear();
    for (const auto& [depth, node] : order) nodes.emplace_back(node);
    return nodes;
}

}  // namespace

void (*Stage::layoutNode)(Node&) = nullptr;

Node& Stage::Root() {
    State& state = All();
    if (!state.root) {
        state.root = new Node;
        state.root->name = "Stage";
        state.root->active = true;
        state.root->sizeDelta = Screen::CanvasSize();
    }
    return *state.root;
}

Ref<Node> Stage::Scene() {
    State& state = All();
    if (!state.scene) {
        std::unique_ptr<Node> empty(new Node);
        empty->name = "Scene";
        Replace(std::move(empty));
    }
    return state.scene;
}

void Stage::Replace(std::unique_ptr<Node> scene) {
    State& state = All();
    if (state.scene) state.scene->Destroy();
    scene->SetAnchors({0, 0}, {1, 1});
    scene->SetOffsets({0, 0}, {0, 0});
    // Set before Adopt, so that hooks which run while the nodes come alive get the new scene from
    // Scene().
    state.scene = scene.get();
    Root().Adopt(std::move(scene), 0);
}

Ref<Node> Stage::Join(std::unique_ptr<Node> piece, Ref<Node> parent) {
    Node* const made = piece.get();
    (parent ? *parent : *Scene()).Adopt(std::move(piece));
    return made;
}

// For "Menu/Play" each node called Menu is tried until one has Play below it, so a Menu without it
// doesn't end the search. Unless inactive ones are asked for, both ends of the path must be
// active.
Ref<Node> Stage::Find(std::string_view wanted, bool inactiveToo) {
    const std::string_view first = wanted.substr(0, wanted.find('/'));
    Ref<Node> found;
    Root().ForEachBelow([&](const Node& at) {
        if (found || at.name != first || (!at.IsActive() && !inactiveToo)) return;
        const Ref<Node> match = first.size() == wanted.size() ? Ref<Node>(const_cast<Node*>(&at))
                                                              : at.Find(wanted.substr(first.size() + 1));
        if (match && (match->IsActive() || inactiveToo)) found = match;
    });
    return found;
}

void Stage::Enable(Component& component) {
    if (component.running) return;
    // Set before the hook, so that enabling it again from within OnEnable does nothing.
    component.running = true;
    // OnEnable may destroy the component; this reference tells whether it is still there to be
    // queued.
    const Ref<Component> kept = &component;
    Guarded([&] { return component.Describe("enable"); }, [&] { component.OnEnable(); });
    if (kept && !component.started) All().starts.push_back(kept);
}

void Stage::Disable(Component& component) {
    if (!component.running) return;
    component.running = false;
    Guarded([&] { return component.Describe("disable"); }, [&] { component.OnDisable(); });
}

void Stage::RunStarts() {
    std::vector<Ref<Component>>& waiting = All().starts;
    // Goes on until nothing waits, so that components enabled by an OnStart are started in the
    // same call.
    while (!waiting.empty()) {
        const auto now = std::move(waiting);
        waiting.clear();
        for (const Ref<Component>& component : now) {
            // A component disabled and enabled again before its start is queued twice, and
            // `started` stops the second entry. One that is inactive now is dropped; Enable queues
            // it again, as it hasn't started.
            if (!component || component->started || !component->IsActive()) continue;
            Component& it = *component;
            it.started = true;
            Guarded([&] { return it.Describe("start"); }, [&] { it.OnStart(); });
            // Entered only here, so neither turn comes before OnStart. RunEach drops it after a
            // turn in which wantsFrames or wantsSteps is false.
            All().frames.push_back(component);
            All().steps.push_back(component);
        }
    }
}

void Stage::RunFixedSteps() {
    State& state = All();
    // The first call begins one step behind the clock, so that time already passed isn't made up
    // for in steps.
    if (state.stepsDone == 0) state.stepsDone = Clock::GameSeconds() - fixedStep;
    // With stepsDone at 1.00 and the clock at 1.05, steps run for 1.02 and 1.04; the remaining
    // 0.01 s counts towards the next call.
    for (; state.stepsDone + fixedStep <= Clock::GameSeconds(); state.stepsDone += fixedStep) {
        RunEach(state.steps, [](Component& it) {
            if (it.IsActive()) Guarded([&] { return it.Describe("fixed step"); }, [&] { it.OnFixedStep(); });
            return it.wantsSteps;
        });
        Routines::Run(Wait::Turn::FixedStep);
    }
}

void Stage::RunFrames() {
    RunEach(All().frames, [](Component& it) {
        if (it.IsActive()) Guarded([&] { return it.Describe("frame"); }, [&] { it.OnFrame(); });
        return it.wantsFrames;
    });
}

void Stage::RequestLayout(Node* node) { All().layout.push_back(node); }

void Stage::FlushLayout() {
    State& state = All();
    // A layout that asks for a place may call this again from inside; the outer call then carries
    // on alone.
    if (state.layout.empty() || state.flushing) return;
    state.flushing = true;
    // A layout may move others that want one too; a few rounds settle every honest tree.
    for (int round = 0; round < 8 && !state.layout.empty(); round++) {
        // The list is taken out first, so that requests made during this round wait for the next
        // one.
        const auto now = InnerFirst(std::move(state.layout));
        state.layout.clear();
        if (!layoutNode) continue;
        for (const Ref<Node>& node : now)
            if (node && node->IsActive()) layoutNode(*node);
    }
    // What still asks after eight rounds is dropped, so that nodes which keep moving each other
    // can't hold up the frame.
    state.layout.clear();
    state.flushing = false;
}

void Stage::Bury(std::unique_ptr<Node> node) { All().dead.push_back(std::move(node)); }

void Stage::BuryDead() {
    // Moved out first, so that nodes buried while these are being freed go to a fresh list and
    // wait for the next call.
    const auto dead = std::move(All().dead);
    All().dead.clear();
}

void Stage::Tell(const char* hook, void (*call)(Component&)) {
    for (const Ref<Component>& component : Root().AllComponents()) {
        if (!component || !component->created) continue;
        Component& it = *component;
        Guarded([&] { return it.Describe(hook); }, [&] { call(it); });
    }
}

void Stage::TellPause(bool paused) {
    if (paused)
        Tell("pause", [](Component& it) { it.OnPause(true); });
    else
        Tell("resume", [](Component& it) { it.OnPause(false); });
}
void Stage::TellFocus(bool focused) {
    if (focused)
        Tell("focus", [](Component& it) { it.OnFocus(true); });
    else
        Tell("focus loss", [](Component& it) { it.OnFocus(false); });
}
void Stage::TellQuit() {
    Tell("quit", [](Component& it) { it.OnQuit(); });
}
