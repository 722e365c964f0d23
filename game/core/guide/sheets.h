#pragma once
#include <vector>

#include "engine/core/object.h"

class Node;

// Every pop-up and every spotlight lays a sheet over the whole screen, to keep the finger from what is
// behind.
namespace Sheets {

std::vector<Ref<Node>> All();                             // from the back to the front
bool PopUpCovers(const Node& node, const Node* leftOut);  // spotlights don't count

}  // namespace Sheets
