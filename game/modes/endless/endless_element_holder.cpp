/*
 * Fills a chip from a kind's number, which it keeps for GetMatchingElementHolder to compare and
 * looks up as a picture in the controller, and lights it by switching a node.
 */
#include "game/modes/endless/endless_element_holder.h"

#include "engine/draw/image.h"
#include "game/modes/endless/game5_controller.h"

void EndlessElementHolder::SetChipSprite(int holderIndex, int typeIndex) {
    elementHolderIndex = holderIndex;
    elementTypeIndex = typeIndex;
    SetChipSprite(Game5Controller::Instance->SpriteOf(typeIndex));
}

void EndlessElementHolder::SetChipSprite(const Sprite& picture) { chipImage->SetSprite(picture); }

void EndlessElementHolder::SetChipHilight(bool on) { hilightRT->SetActive(foundState = on); }
