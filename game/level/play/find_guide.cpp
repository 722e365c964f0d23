/*
 * Tells from the board's mode and one saved number whether the guide is still due. Once
 * MarkAsShown has stored 1, IsDue answers no.
 */
#include "game/level/play/find_guide.h"

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"

namespace FindGuide {

static constexpr const char* tutorailFinishedKey = "game1_tuto_finished";

bool IsDue() {
    return Board().gameType != GameType::QuesTion && !Board().ActivityMode &&
           Preferences::GetInt(tutorailFinishedKey) == 0;
}

void MarkAsShown() { GameDataManager::SetIntToPrefs(tutorailFinishedKey, 1); }

}  // namespace FindGuide
