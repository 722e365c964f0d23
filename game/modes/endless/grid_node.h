#pragma once
#include "engine/scene/component.h"

class Image;

// One place on the endless shelves, with the thing that stands there.
class GridNode : public Component {
public:
    int elementTypeIndex = 0;

    void SetElementSprite(int typeIndex);

private:
    Ref<Image> elementImage;
    FIELDS(elementImage)
};
