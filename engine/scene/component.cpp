/*
 * Passes a component's requests on: switching goes to Stage, routines to Routines and delayed
 * calls to Timers, with the component as the owner by which they are later stopped. The table at
 * the end finds classes by name.
 */
#include "engine/scene/component.h"

#include <map>

#include "engine/core/clock.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "engine/scene/stage.h"

void Component::SetEnabled(bool on) {
    if (enabled == on) return;
    enabled = on;
    // On an inactive node only the flag changes; Node::RefreshActive enables the component once
    // the node is active.
    if (!node || !node->IsActive()) return;
    if (on)
        Stage::Enable(*this);
    else
        Stage::Disable(*this);
}

bool Component::IsActive() const { return enabled && node && node->IsActive(); }

std::string Component::Describe(const char* hook) const {
    return node->Path() + " " + std::string(kind->name) + " " + hook;
}

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(this, std::move(routine)); }
void Component::StopRoutines() { Routines::StopAllOf(this); }

void Component::After(float seconds, std::function<void()> call, std::string name) {
    Timers::Add(this, seconds, std::move(call), std::move(name));
}
void Component::CancelAfter(const std::string& name) { Timers::Cancel(this, name); }

namespace Components {
namespace {
std::map<std::string_view, const ComponentClass*>& All() {
    static std::map<std::string_view, const ComponentClass*> all;
    return all;
}
}  // namespace

// A second class of the same name replaces the first. The map holds only views and pointers, so
// kind must outlive it.
void Add(const ComponentClass& kind) { All()[kind.name] = &kind; }

const ComponentClass* Find(std::string_view name) {
    const auto found = All().find(name);
    return found == All().end() ? nullptr : found->second;
}

}  // namespace Components
