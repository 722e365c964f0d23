/*
 * Adds the six component types of this mode to the engine's Components registry, in two calls. A
 * new component of the mode belongs in one of these lists.
 */
#include "game/modes/spot_difference/register.h"

#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_controller.h"
#include "game/modes/spot_difference/game3_differentia.h"
#include "game/modes/spot_difference/game3_finger_gesture_controller.h"
#include "game/modes/spot_difference/game3_ui_controller.h"
#include "game/modes/spot_difference/template_progress.h"

void RegisterSpotDifference() {
    Components::Add<Game3Controller, Game3UIController, Game3FingerGestureController>();
    Components::Add<Game3CompareImage, Game3Differentia, TemplateProgress>();
}
