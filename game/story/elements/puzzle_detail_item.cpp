/*
 * Fills a close-up with a picture at its own size and remembers which element opened it.
 */
#include "game/story/elements/puzzle_detail_item.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"

void PuzzleDetailItem::setDetailImage(const Sprite& picture, const std::string& elementName) {
    interactObjName = elementName;
    detalImage->SetSprite(picture);
    detalImage->SetNativeSize();
}

void PuzzleDetailItem::HidePic() { node->SetActive(false); }
