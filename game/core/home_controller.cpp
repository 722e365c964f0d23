/*
 * Saves the seconds left together with the present time, so that a reader can reckon from both.
 */
#include "game/core/home_controller.h"

#include "engine/files/preferences.h"
#include "game/core/dates.h"

void HomeController::SaveCountDownTimeWithView() {
    Preferences::SetInt("Game1PreviousRemainingTime", curcountDown_Game1);
    Preferences::SetString("Game1PreviousCountDownTime", Dates::ToText(Clock::Now()));
    Preferences::Save();
}
