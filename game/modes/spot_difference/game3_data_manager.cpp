/*
 * Keeps the yes-or-no notes of this mode in the preferences as numbers, those of a single level
 * under a key that ends in its name.
 */
#include "game/modes/spot_difference/game3_data_manager.h"

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"

namespace Game3DataManager {

using namespace Game3PrefsKey;
using GameDataManager::SetIntToPrefs;

// With nothing stored the default of 1 applies, so a new player gets the tutorial.
bool GetTutorialEnableState() { return Preferences::GetInt(tutorialEnableStateKey, 1) == 1; }
void SetTutorialEnableState(bool state) { SetIntToPrefs(tutorialEnableStateKey, state); }

bool GetTemplatePerfectCompletedState(const std::string& name) {
    return Preferences::GetInt(templatePerfectCompletedStateKey + name) == 1;
}
void SetTemplatePerfectCompletedState(const std::string& name, bool state) {
    SetIntToPrefs(templatePerfectCompletedStateKey + name, state);
}

void DeleteAllGame3Data() {
    // Takes the whole Game3 folder; the flags above lie in the preferences and stay.
    Files::DeleteLater(Files::Persistent() + "/Game3");
    Log::Write("==========找茬：删除所有存储文件");
}

}  // namespace Game3DataManager
