#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/scene/node.h"

// Everything alive: the current scene's nodes, those that survive scene changes, and the hooks' turns.
class Stage {
public:
    static Node& Root();
    // Where new nodes without a parent go: the current scene.
    static Ref<Node> Scene();
    // The first active node of that name or path, in drawing order; inactive ones only if asked for.
    static Ref<Node> Find(std::string_view name, bool inactiveToo = false);

    // ---- the main loop's steps, in their order within a frame
    static void RunStarts();
    static void RunFixedSteps();  // as many as the time passed asks for
    static void RunFrames();
    static void FlushLayout();  // also at once, when someone asks for a place that depends on it
    static void BuryDead();     // frees what was destroyed in this frame
    static void TellPause(bool paused);
    static void TellFocus(bool focused);
    static void TellQuit();

    // Replaces the scene: the old one is torn down completely before the new one's first create.
    static void Replace(std::unique_ptr<Node> scene);

    // Brings a finished piece of scene to life, as last child of `parent` or of the scene.
    static Ref<Node> Join(std::unique_ptr<Node> piece, Ref<Node> parent);

    // Called for the nodes that asked for layout, each frame before drawing; set by the UI folder.
    static void (*layoutNode)(Node&);

private:
    friend class Node;
    friend class Component;
    static void Enable(Component& component);
    static void Disable(Component& component);
    static void Bury(std::unique_ptr<Node> node);
    static void RequestLayout(Node* node);
    static void Tell(const char* hook, void (*call)(Component&));
};
