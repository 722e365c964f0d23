/*
 * Counts a touch anywhere in the node's rectangle as a hit.
 */
#include "engine/draw/graphic.h"

#include "engine/scene/node.h"

bool Graphic::Hits(Vec2 local) const { return node->LocalRect().Contains(local); }
