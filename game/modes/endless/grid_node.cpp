/*
 * Keeps the number of the kind standing here and shows the controller's picture for it.
 */
#include "game/modes/endless/grid_node.h"

#include "engine/draw/image.h"
#include "game/modes/endless/game5_controller.h"

void GridNode::SetElementSprite(int typeIndex) {
    elementTypeIndex = typeIndex;
    elementImage->SetSprite(Game5Controller::Instance->SpriteOf(typeIndex));
}
