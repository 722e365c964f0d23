/*
 * Draws a path's number by chance and plays the animation so named.
 */
#include "game/modes/find_items/variants/search_light_anim_controller.h"

#include "engine/core/random.h"

static constexpr int paths = 3;

void SearchLightAnimController::Wander() { DoAnimation(std::to_string(Random::Range(1, paths + 1)), false); }
