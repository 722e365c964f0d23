/*
 * Stores the seconds left together with the present time, so that the time passed since can be
 * worked out.
 */
#include "game/core/seams/home_controller.h"

#include "engine/files/preferences.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/home_keys.h"
#include "game/core/tools/dates.h"

void HomeController::SaveCountDownTimeWithView() {
    Preferences::SetInt(HomeKeys::pictureWaitLeft, curcountDown_Game1);
    Preferences::SetString(HomeKeys::pictureWaitSavedAt, Dates::ToText(Clock::Now()));
    Preferences::Save();
}

// Leaves curcountDown_Game1 as it is, despite the name.
void HomeController::ResetCountDown1() {
    Game1DataManager::FirstSaveCollectionTotalStarNum(LevelLists::game1FreeList);
}
