#pragma once
#include "engine/scene/component.h"

class Image;
class Sprite;

// A chip below the endless shelves that shows one kind of thing.
class EndlessElementHolder : public Component {
public:
    int elementHolderIndex = 0, elementTypeIndex = 0;
    bool foundState = false;

    void SetChipSprite(int holderIndex, int typeIndex);
    void SetChipSprite(const Sprite& picture);
    void SetChipHilight(bool on);

private:
    Ref<Node> hilightRT;
    Ref<Image> chipImage;
    FIELDS(hilightRT, chipImage)
};
