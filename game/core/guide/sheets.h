#pragma once

class Node;

// Every pop-up and every spotlight lays a sheet over the whole screen, to keep the finger from what is
// behind.
namespace Sheets {

bool AnyLies();
bool PopUpCovers(const Node& node, const Node* leftOut);  // spotlights don't count

}  // namespace Sheets
