#pragma once
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class Particles;

// Fits a shower to a thing `partcileRatio` wide, in units of `spread`: the wider the thing, the larger the
// sparks.
void ShapeSparkle(Particles& shower, float partcileRatio, float spread = 100);

// A sparkle above a thing, each time it shows.
class ShowStarPartcile : public Component {
public:
    void StarParticleObjIns();

private:
    void OnEnable() override { StarParticleObjIns(); }
    void Build();

    Ref<Particles> StarParticle;
    Template StarParticleObj;
    float partcileRatio = 1;  // width of the sparkling area, in world units

    FIELDS(StarParticleObj, partcileRatio)
};
