#pragma once
#include <functional>

#include "engine/core/object.h"

class Graphic;
class Node;

// How a pop-up that shows and hides itself comes from above and leaves downwards.
namespace DropIn {

void Enter(const Ref<Node>& body, const Ref<Graphic>& backdrop, float seconds);  // also while it leaves
void Leave(const Ref<Node>& body, std::function<void()> gone);

}  // namespace DropIn
