/*
 * Makes a shower of sparks the first time its component is enabled, and plays the same one again
 * later.
 */
#include "game/level/play/sparkle.h"

#include <algorithm>

#include "engine/motion/particles.h"
#include "engine/scene/node.h"

static constexpr float unit = 100;  // canvas units in a world unit

void ShapeSparkle(Particles& shower, float partcileRatio, float spread) {
    shower.SetArea(Vec2{0, -0.05f} * unit, Vec2{partcileRatio, 0.25f} * spread);
    // Sizes follow the width only between 0.5 and 1: a ratio of 0.5 or less gives 5 and 20 canvas
    // units, 1 or more gives 10 and 40.
    shower.SetStartSize(std::clamp(partcileRatio * 0.1f, 0.05f, 0.1f) * unit,
                        std::clamp(partcileRatio * 0.4f, 0.2f, 0.4f) * unit);
}

void ShowStarPartcile::StarParticleObjIns() {
    if (!StarParticle) Build();
    if (StarParticle) StarParticle->Play();
}

void ShowStarPartcile::Build() {
    const auto shower = StarParticleObj.Make(node);
    if (!shower) return;
    shower->SetLocalPosition({0, 312});
    StarParticle = shower->GetInChildren<Particles>();
    ShapeSparkle(*StarParticle, partcileRatio);
}
