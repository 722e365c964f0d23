/*
 * Passes the game's calls to the responder and brings the device's messages to components. A call
 * is answered at once, on the caller's thread. A message may come from any thread, so it is only
 * queued under the mutex; the main loop's step later looks up its listener and runs the method.
 * Only the queue of sent messages is guarded, so the rest of the state belongs to one thread.
 */
#include "engine/device/device.h"

#include <algorithm>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>

#include "engine/core/format.h"
#include "engine/scene/stage.h"

namespace {

struct Message {
    std::string object, method, text;
};

struct State {
    Device::Responder responder;
    std::ofstream record;
    std::mutex mutex;
    std::vector<Message> sent;   // guarded by the mutex
    std::vector<Message> ready;  // to be delivered in the next frame's turn
};
State& All() {
    static State& state = *new State;
    return state;
}

Ref<Node> FindListener(const std::string& name) {
    // A node's name goes before a component's class, which is tried only when both searches by
    // name find nothing.
    for (const bool inactiveToo : {false, true})
        if (const Ref<Node> node = Stage::Find(name, inactiveToo)) return node;
    const ComponentClass* const kind = Components::Find(name);
    Ref<Node> found;
    Stage::Root().ForEachBelow([&](const Node& node) {
        // Once a node is found the remaining ones are passed over, so the first match in the
        // walk's order wins.
        if (kind && !found && std::ranges::any_of(node.Components(), [&](const auto& component) {
                return kind->covers(component.get());
            }))
            found = const_cast<Node*>(&node);
    });
    return found;
}

void Deliver(const Message& message) {
    const Ref<Node> node = FindListener(message.object);
    bool heard = false;
    // References are gathered first because a handler may destroy components or change the node's
    // list; those gone by their turn are skipped.
    std::vector<Ref<Component>> components;
    if (node)
        for (const auto& component : node->Components()) components.emplace_back(component.get());
    for (const Ref<Component>& component : components) {
        if (!component) continue;
        Calls calls;
        calls.wanted = message.method;
        component->DescribeCalls(calls);
        if (!calls.run) continue;
        // Set before the call, so a handler that throws is reported once, and not also as a
        // message nobody hears.
        heard = true;
        Guarded([&] { return Format("message {}.{}", message.object, message.method); },
                [&] { calls.run(SceneValue{message.text, {}, false}); });
    }
    if (!heard) Log::Fault(Format("nobody hears the device's message {}.{}", message.object, message.method));
}

}  // namespace

namespace Device {

std::string Call(std::string_view target, std::string_view method,
                 const std::vector<std::string>& arguments) {
    State& state = All();
    if (state.record.is_open()) {
        nlohmann::ordered_json line;
        line["call"] = method;
        line["args"] = arguments;
        // Written and flushed before the responder runs, so the call is on record even if that
        // fails. Text that isn't valid UTF-8 gets replacement characters, where the default would
        // throw.
        state.record << line.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) << std::endl;
    }
    return state.responder ? state.responder(target, method, arguments) : std::string();
}

void Send(std::string object, std::string method, std::string text) {
    const std::lock_guard lock(All().mutex);
    All().sent.push_back({std::move(object), std::move(method), std::move(text)});
}

void SetResponder(Responder responder) { All().responder = std::move(responder); }

void RecordTo(const std::string& path) {
    // Opening a stream that is still open would fail, so the old one closes first; with an empty
    // path, recording just ends.
    All().record.close();
    if (path.empty()) return;
    All().record.open(path, std::ios::trunc);
    if (!All().record) Log::Fault("can't record the device's calls in " + path);
}

// What is sent in one frame arrives in the next: whoever asked may still be making the listener ready.
void Run() {
    State& state = All();
    // Taken before the refill below: a message sent before the third step becomes ready in that
    // step and is delivered in the fourth.
    const std::vector<Message> now = std::move(state.ready);
    {
        const std::lock_guard lock(state.mutex);
        state.ready = std::move(state.sent);
        state.sent.clear();
    }
    for (const Message& message : now) Deliver(message);
}

}  // namespace Device
