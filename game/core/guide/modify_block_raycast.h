#pragma once
#include "engine/draw/image.h"

// A sheet that keeps touches off everything but one place.
class ModifyBlockRaycast : public Image {
public:
    bool IsRaycastLocationValid(Vec2 sp) const;  // it stops a touch here, in canvas units from the middle
    bool Hits(Vec2 local) const override;

private:
    Ref<Node> highLightArea;
    FIELDS_WITH(Image, highLightArea)
};
