#pragma once
#include "engine/scene/component.h"

// Fades everything below its node together, and says whether touches get through to it.
class CanvasGroup : public Component {
public:
    CanvasGroup() { look = Look::Group; }

    float alpha = 1;
    bool touchable = true;     // off: touches pass through everything below
    bool interactable = true;  // off: buttons and the like below don't react

    FIELDS(alpha, touchable, interactable)
};

// Shows what lies below its node only inside the node's rectangle, or inside the shape of its own image.
class Mask : public Component {
public:
    Mask() { look = Look::Mask; }

    bool useImage = false;  // the shape of the Image on the same node instead of the rectangle
    bool showImage = true;  // ... which is drawn itself too
    float softness = 0;     // width of the fading edge, canvas units
    float corner = 0;       // radius of the rectangle's corners

    FIELDS(useImage, showImage, softness, corner)
};
