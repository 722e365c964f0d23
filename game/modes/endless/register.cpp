/*
 * Hands the endless mode's four component types to Components::Add in one go; a new component of
 * this mode belongs in the list.
 */
#include "game/modes/endless/register.h"

#include "game/modes/endless/endless_element_holder.h"
#include "game/modes/endless/game5_controller.h"
#include "game/modes/endless/game5_finger_gesture_controller.h"
#include "game/modes/endless/grid_node.h"

void RegisterEndless() {
    Components::Add<Game5Controller, Game5FingerGestureController, GridNode, EndlessElementHolder>();
}
