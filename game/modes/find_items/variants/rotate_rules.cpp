#include "game/modes/find_items/variants/rotate_rules.h"

#include "engine/core/random.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"

// Before the fingers learn how much room the picture takes.
bool RotateRules::Prepare() {
    RotateLevel();
    return true;
}

void RotateRules::RotateLevel() {
    const int quarters = Random::Range(1, 4);
    Level().pivot->node->SetRotation(90 * static_cast<float>(quarters));
}
