#include "game/modes/find_items/variants/search_light.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

// Only now, after the figures have moved, is it known where the light is.
void SearchLight::Draw(Painter& painter) {
    const Vec2 middle = node->FromCanvas(light->node->ToCanvas() * light->BonePosition("light"));
    ShowHole({middle, {radius, radius}});
    Spotlight::Draw(painter);
}
