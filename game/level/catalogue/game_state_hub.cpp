/*
 * Keeps one component alive through every scene: it copies what the first scene says of the build
 * onto the board, and notes in the preferences how long a player has stayed. Get makes the
 * component on demand, and OnCreate goes no further for an instance that FirstWins turns down.
 * After that the engine's callbacks do the work: OnFocus and OnQuit each work out a time since the
 * install date and hand it to MarkStay.
 */
#include "game/level/catalogue/game_state_hub.h"

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/first_instance.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/attribution.h"
#include "game/platform/rules/common_data.h"

GameStateHub& GameStateHub::Get() {
    // Instance has to be filled by the time Add returns, because the next line dereferences it.
    if (!Instance) Node::Make("ScenePath")->Add<GameStateHub>();
    return *Instance;
}

static bool IsSwitchedOn(const char* setting) {
    const std::string value = Settings::Get(setting);
    return value == "1" || value == "yes" || value == "true";
}

void GameStateHub::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    for (const Template& manager : {tutorMgr, bubbleMgr})
        if (const auto made = manager ? manager.Make() : nullptr) made->SurviveScenes();
    ScenePath& board = *ScenePath::Instance;
    board.bannerHeight = bannerHeight;
    // With |= a flag can only be raised here: the scene's field or the saved setting turns it on,
    // and neither turns off what the board already has.
    board.testFlag |= testFlag || IsSwitchedOn("testFlag");
    board.isFullUnlock |= IsSwitchedOn("isFullUnlock");
    board.IsOpenGM |= IsOpenGM || IsSwitchedOn("IsOpenGM");
    board.bundleTestFlag |= bundleTestFlag || IsSwitchedOn("bundleTestFlag");
    CommonData::setLoginTime();
    GameEvents::TabChanged.Add(this, &GameStateHub::OnTabChanged);
}

void GameStateHub::OnDestroy() {
    if (!ScenePath::Instance->notShowDialogueTutor) return;
    Preferences::SetInt(dialogueTutorKey, 1);
    Preferences::Save();
}

void GameStateHub::IDFARequestCallBack(std::string result) { Attribution::IDFARequestCallBack(result); }

void GameStateHub::OnTabChanged(int from, int) {
    if (from == HomePage::rooms && GameDataManager::getGardenLevel() > 0)
        TGAEvent::TrackUserUpdateProperty("garden_coin", CurrencyMgr::getCoin());
}

// ---- how long a new player stayed: marks that attribution asks for

static void MarkStay(int64_t seconds) {
    // 600 seconds write "300adjust" and "500adjust" but not "800adjust". A mark that exists is not
    // written again.
    for (const int mark : {300, 500, 800})
        if (const std::string key = Format("{}adjust", mark); seconds >= mark && !Preferences::Has(key))
            Preferences::SetInt(key, 1);
    Preferences::Save();
}

void GameStateHub::OnFocus(bool focused) {
    DateTime installed;
    // Only the loss of focus counts, and without a readable install date nothing is marked.
    if (focused || !Dates::Parse(Preferences::GetString(PrefsKey::installedAt), installed)) return;
    MarkStay(Dates::Seconds(Clock::Now()) - Dates::Seconds(installed));
}

// On leaving, only whole days count.
void GameStateHub::OnQuit() {
    DateTime installed;
    if (!ScenePath::Instance->newUser ||
        !Dates::Parse(Preferences::GetString(PrefsKey::installedAt), installed))
        return;
    // One day apart gives 86400 seconds and so all three marks; the same day gives 0 and none.
    MarkStay((Dates::Days(Clock::Now()) - Dates::Days(installed)) * 86400);
}
