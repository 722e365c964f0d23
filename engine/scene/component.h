#pragma once
#include <functional>
#include <string>

#include "engine/core/object.h"
#include "engine/scene/fields.h"

class Node;
class Routine;
class RoutineHandle;
struct ComponentClass;

// One behaviour of a node. The hooks run in this order; an error in one is logged and ends only that hook.
class Component : public Object {
public:
    Node* const node = nullptr;  // the node that carries it, valid as long as the component lives

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    // Enabled, and so are the node and all above it.
    bool IsActive() const;

    // Runs the routine's first step now, the rest frame by frame while the node stays active.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();
    // Once, after so many game seconds, also while the node is inactive; never after its destruction.
    void After(float seconds, std::function<void()> call, std::string name = "");
    void CancelAfter(const std::string& name);

    // What the renderer finds in it; a note instead of a cast, since it asks every component in every frame.
    enum class Look : unsigned char { None, Graphic, Group, Mask };
    Look GetLook() const { return look; }

    virtual void DescribeFields(Fields&) {}
    virtual void DescribeCalls(Calls&) {}

protected:
    Look look = Look::None;

    virtual void OnCreate() {}  // once, as soon as the node is first active
    virtual void OnEnable() {}
    virtual void OnStart() {}  // once, before the first frame; all creates of a scene are done by then
    virtual void OnFixedStep() { wantsSteps = false; }  // 50 a second
    virtual void OnFrame() { wantsFrames = false; }     // a class without its own version isn't asked again
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnQuit() {}
    // On the copy, after its declared fields were taken over from the original.
    virtual void OnCopied(const Component& /*original*/) {}
    // The node's size or place on the screen has changed, or its children did.
    virtual void OnRectChanged() {}

private:
    friend class Node;
    friend class Stage;
    friend class SceneBuilder;
    friend struct ComponentClass;
    std::string Describe(const char* hook) const;

    const ComponentClass* kind = nullptr;
    bool enabled = true;   // as set
    bool running = false;  // between enable and disable
    bool created = false;
    bool started = false;
    bool wantsFrames = true;
    bool wantsSteps = true;
};

// What the engine knows of a component's class.
struct ComponentClass {
    std::string_view name;
    Component* (*create)();                   // none for an abstract class
    bool (*covers)(const Component* object);  // is it one of these?

    template <class T>
    static const ComponentClass& Of() {
        static const ComponentClass self{TypeName<T>(), Maker<T>(), [](const Component* object) {
                                             return dynamic_cast<const T*>(object) != nullptr;
                                         }};
        return self;
    }

private:
    template <class T>
    static auto Maker() -> Component* (*)() {
        if constexpr (std::is_abstract_v<T>)
            return nullptr;
        else
            return []() -> Component* { return new T; };
    }
};

// The classes that scene files may name. Each folder adds its own in one list: Components::Add<Text,
// Image>().
namespace Components {

void Add(const ComponentClass& kind);
template <class... T>
void Add() {
    (Add(ComponentClass::Of<T>()), ...);
}
const ComponentClass* Find(std::string_view name);

}  // namespace Components
