#pragma once
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"

class Particles;

// A sparkle above a thing, each time it shows; the wider the thing, the larger the sparks.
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
