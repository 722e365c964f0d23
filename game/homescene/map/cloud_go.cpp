/*
 * Moves its node left by speed each frame; past -1145 it restarts from 1145.
 */
#include "game/homescene/map/cloud_go.h"

#include "engine/scene/node.h"

void CloudGo::OnFrame() {
    constexpr float outOfSight = 1145;
    Vec2 place = node->AnchoredPosition();
    if (place.x < -outOfSight) place.x = outOfSight;
    node->SetAnchoredPosition({place.x - speed, place.y});
}
