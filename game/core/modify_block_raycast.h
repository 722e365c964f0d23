#pragma once
#include "engine/draw/image.h"

// A sheet that keeps touches off everything but one place.
class ModifyBlockRaycast : public Image {
public:
    bool Hits(Vec2 local) const override;

private:
    Ref<Node> highLightArea;
    FIELDS_WITH(Image, highLightArea)
};
