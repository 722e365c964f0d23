#pragma once
#include <string>

#include "engine/scene/node.h"
#include "engine/scene/scenes.h"

// A pop-up that its scene makes once and opens again and again: it appears in place and leaves upwards.
namespace KeptPanel {

// False when there is no such panel.
template <class T>
bool Make(Ref<T>& kept, const std::string& name) {
    if (!kept)
        if (const Ref<Node> made = Template(name).Make()) kept = made->Get<T>();
    return static_cast<bool>(kept);
}

void Show(Node& panel, Ref<Node> moveParent);  // also while it is leaving
void Hide(Node& panel, Ref<Node> moveParent);

}  // namespace KeptPanel
