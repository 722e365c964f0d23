/*
 * Keeps the jigsaw's tutorial state and the marks of its levels in the preferences, and builds the
 * paths of its files. Marks are stored under a key with the level's name behind it. What concerns
 * the current level takes its name from currentTemplateName, which has to be set before those
 * functions are called.
 */
#include "game/modes/jigsaw/game2_data_manager.h"

#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/play/interstitial_pacing.h"

namespace Game2DataManager {

using namespace Game2PrefsKey;
using GameDataManager::SetIntToPrefs;

// ---- the tutorial

// A stored kind that is neither would leave the tutorial's cover over the level for good.
void TutorialStateCheck() {
    constexpr int firstOfB = 2;
    // With nothing stored the tutorial is on, until MarkTutorialAsDone writes 0.
    tutorialEnableState = Preferences::GetInt(tutorialEnableStateKey, 1) == 1;
    userTestType = Preferences::GetInt(userTestTypeKey, -1);
    if (IsUserTypeA() || IsUserTypeB()) return;
    // The remainder is 0 or 1, so the draw gives 2 or 3, both of kind B. Kind A comes only from a
    // stored 0 or 1.
    userTestType = Random::Range(0, 100) % 2 + firstOfB;
    SetIntToPrefs(userTestTypeKey, userTestType);
}

bool IsUserTypeA() { return userTestType == 0 || userTestType == 1; }
bool IsUserTypeB() { return userTestType == 2 || userTestType == 3; }

void MarkTutorialAsDone() {
    SetIntToPrefs(tutorialEnableStateKey, 0);
    InterstitialPacing::UpdateFirstIntoLevelInsertScreenState(Board().curItemData);
}

// ---- a level's marks

bool GetTemplatePerfectCompletedState(const std::string& name) {
    return Preferences::GetInt(templatePerfectCompletedStateKey + name) == 1;
}
void SetTemplatePerfectCompletedState(const std::string& name, bool state) {
    SetIntToPrefs(templatePerfectCompletedStateKey + name, state);
}

void SetNewTemplateState(const std::string& name, int state) {
    SetIntToPrefs(newTemplateStateKey + name, state);
}

// ---- the current level's pieces

void SaveCorrectPlacedGridNum(int count) {
    SetIntToPrefs(correctGridNodeNumKey + currentTemplateName, count);
}

// Level names may come from a server.
static std::string PathOf(const char* folder, const std::string& name, const char* extension) {
    // An empty result tells the caller to leave the files alone.
    return Files::IsPlainName(name) ? Files::Persistent() + folder + name + extension : "";
}

std::string GetTextureGroupDataFilePath() {
    const std::string& name = currentTemplateName;
    // Cuts the name at its last dot: "a.jpg" gives "a". Without a dot rfind returns npos, and
    // substr keeps the whole name.
    return PathOf("/Game2/TextureGroup/", name.substr(0, name.rfind('.')), ".tgp");
}

void ClearAllDataOfCurrentTemplate() {
    // Without a name, the keys below would be bare prefixes that belong to no level.
    if (currentTemplateName.empty()) return;
    Preferences::Delete(templateStarNumKey + currentTemplateName);
    Preferences::Delete(correctGridNodeNumKey + currentTemplateName);
    Preferences::Save();
    for (const std::string& path :
         {GetTextureGroupDataFilePath(), PathOf("/Game2/Thumbnail/", currentTemplateName, ".png")})
        if (!path.empty()) Files::DeleteLater(path);
}

}  // namespace Game2DataManager
