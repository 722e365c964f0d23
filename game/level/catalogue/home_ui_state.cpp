/*
 * Settles which home screen a player gets and which clue level an advert promised, and keeps both
 * answers in the preferences. The first GetUIState without a saved state runs DecideUIState, which
 * asks IsNewIdeaGameUser and may look up the advert's level on the way. Later calls read the saved
 * values, so a changed switch or network no longer alters the screen unless SetUIState is called.
 */
#include "game/level/catalogue/home_ui_state.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/global_data.h"
#include "game/level/catalogue/level_table.h"
#include "game/platform/rules/attribution.h"
#include "game/startup/config/main_url.h"

namespace HomeUI {

// The first call freezes the answer: 1 when the gallery tutorial key is absent or not 0, otherwise
// 0. Later changes of that key have no effect.
bool IsNewIdeaGameUser() {
    if (!Preferences::Has(PrefsKey::IsNewIdeaGameUser))
        Preferences::SetInt(PrefsKey::IsNewIdeaGameUser,
                            Preferences::GetInt(PrefsKey::galleryTutorialEnableKey, 1) != 0);
    return Preferences::GetInt(PrefsKey::IsNewIdeaGameUser) == 1;
}

static HomeUIState DecideUIState() {
    if (!IsNewIdeaGameUser()) {
        Log::Error("NewLevel-4");
        return HomeUIState::NewUIOldUser;
    }
    if (Preferences::GetInt(PrefsKey::newlevel_switch) != 1) return HomeUIState::NewUIOldUser;
    std::string network = Preferences::GetString(Attribution::firstAnswerKey);
    // Lower case lets "Organic" match below. The lambda takes an unsigned char because tolower is
    // undefined for negative values.
    std::ranges::transform(network, network.begin(), [](unsigned char c) { return std::tolower(c); });
    // Called for its side effect: GetCreativeLevelName saves the name it finds. An empty network
    // lacks the word too, so it also leads here.
    if (network.find("organic") == std::string::npos) IsGetCreativeLevel();  // fixes the advert's level
    return HomeUIState::NewUINewUser;
}

HomeUIState GetUIState() {
    if (!Preferences::Has(PrefsKey::HomeUIState)) SetUIState(DecideUIState());
    return static_cast<HomeUIState>(Preferences::GetInt(PrefsKey::HomeUIState));
}

void SetUIState(HomeUIState uiState) {
    Preferences::SetInt(PrefsKey::HomeUIState, static_cast<int>(uiState));
    Preferences::Save();
}

void SetDefaultGameIndex() {
    ScenePath& board = *ScenePath::Instance;
    // The exchange clears the flag as it reads it, so only the first call picks a tab and later
    // ones leave the player's choice alone.
    if (std::exchange(board.isFirstSetDefaultGameIndex, false))
        board.curGameIndex =
            GetUIState() == HomeUIState::NewUINewUser ? HomePage::clues : HomePage::findItems;
}

static std::vector<CreativeLevelData> ReadCreativeLevels() {
    std::vector<CreativeLevelData> levels;
    if (const Json table = ParseJson(GlobalData::GetDictValue("json/ad_level_match.json")); table.is_array())
        for (const Json& entry : table) levels.push_back({TextIn(entry, "ad_id"), TextIn(entry, "level_id")});
    return levels;
}

std::string GetCreativeLevelName() {
    const std::string& creative = ScenePath::Instance->creative;
    if (!IsNewIdeaGameUser()) {
        Log::Error("非新用户！广告关卡不获取");
        return "";
    }
    // A saved name wins over the board's current advert, so the level stays the same even if the
    // advert's id changes later.
    if (Preferences::Has(PrefsKey::UserCreativeKey)) {
        const std::string name = Preferences::GetString(PrefsKey::UserCreativeKey);
        Log::Error("已经获取广告关卡 levelName = " + name);
        return name;
    }
    if (creative.empty()) {
        Log::Error("自归因广告id为空！");
        return "";
    }
    const std::vector<CreativeLevelData> table = ReadCreativeLevels();
    const auto found = std::ranges::find(table, creative, &CreativeLevelData::ad_id);
    // Nothing is saved for an unknown advert, so the next call searches again.
    if (found == table.end()) {
        Log::Error("关卡广告数据解析失败！ msg:no level for " + creative);
        return "";
    }
    const std::string& name = found->level_id;
    if (name.empty()) Log::Error("未通过广告id找到关卡 adId = " + creative);
    // An entry with an empty level_id is saved as well, and from then on the branch above returns
    // that empty name.
    Preferences::SetString(PrefsKey::UserCreativeKey, name);
    Preferences::Save();
    return name;
}

bool IsGetCreativeLevel() {
    const std::string name = GetCreativeLevelName();
    // An empty name ends the test before the clue table is read and parsed.
    return !name.empty() &&
           LevelTable::HasName(LevelTable::ReadClueLevels(GlobalData::GetDictValue(MainURL().IDEALEVEL_URL)),
                               name);
}

}  // namespace HomeUI
