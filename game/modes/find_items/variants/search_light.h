#pragma once
#include "engine/ui/spotlight.h"

class Skeleton;

// The darkness over a picture, with a hole where the wandering light is.
class SearchLight : public Spotlight {
public:
    void Draw(Painter& painter) override;

private:
    Ref<Skeleton> light;  // its bone "light" is the hole's middle
    float radius = 300;   // picture pixels

    FIELDS_WITH(Spotlight, light, radius)
};
