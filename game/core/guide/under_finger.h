#pragma once
#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Node;

// What a finger would reach on the screen, as a guide sees it.
namespace UnderFinger {

// Is a touch here meant for the thing, when it meets `hit`?
bool IsFor(const Node& thing, Vec2 canvas, const Ref<Node>& hit);
bool CanReach(const Node& thing, const Node& place);  // the thing may be larger than its place, or beside it

}  // namespace UnderFinger
