#pragma once
#include "engine/core/object.h"

class Node;

// A pop-up that its scene makes once and opens again and again: it appears in place and leaves upwards.
namespace KeptPanel {

void Show(Node& panel, Ref<Node> moveParent);  // also while it is leaving
void Hide(Node& panel, Ref<Node> moveParent);

}  // namespace KeptPanel
