/*
 * Keeps each friend's numbers as integers in the preferences, with a key for each kind of value
 * and friend. The setters for favour, level and state save first and then, for a logged-in player,
 * rebuild the matching account text from the preferences. Loading works the other way: SetAllRoles
 * takes such a text apart and sends its values through the same setters.
 */
#include "game/characters/roles/role_store.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/characters/roles/stored_numbers.h"
#include "game/core/board/login_state.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/platform/reports/tga_event.h"

using GameDataManager::SetIntToPrefs;

// These keys name values already saved on devices; a changed prefix would leave those unread.
static std::string FavourKey(int roleID) { return Format("roleFavorable{}", roleID); }
static std::string LevelKey(int roleID) { return Format("roleFavorableLevel{}", roleID); }
static std::string StateKey(int roleID) { return Format("roleState{}", roleID); }
static std::string RedDotKey(int roleID) { return Format("roleRedDot{}", roleID); }
static std::string GamePassKey(int roleID) { return Format("rolePass{}", roleID); }
static constexpr const char* unlockNumKey = "UnlockNum";
static constexpr const char* levelTutorKey = "showRoleLevelTutor";

// To be used only while isLogin holds, as the setters below do.
static UserInfo& Account() { return *UserInfoMgr::Instance->userInfo; }

static std::vector<int> OfAllRoles(int (*get)(int roleID)) {
    std::vector<int> values;
    // Role 1 lands at element 0, the same order in which SetAllRoles counts the values back.
    for (int role = 1; role <= RoleStore::roleCount; role++) values.push_back(get(role));
    return values;
}

// The text may be the account's own, which each setter rewrites: it is read whole first.
static void SetAllRoles(const std::string& text, int otherwise, void (*set)(int roleID, int value)) {
    int role = 0;
    for (const int value : StoredNumbers::FromText(text, std::vector(RoleStore::roleCount, otherwise)))
        set(++role, value);
}

// ---- favour

int RoleStore::GetRoleFavorable(int roleID) { return Preferences::GetInt(FavourKey(roleID)); }

void RoleStore::SetRoleFavorable(int roleID, int num) {
    SetIntToPrefs(FavourKey(roleID), num);
    // The text is built from the preferences, so the save above has to come first.
    if (LoginState::isLogin) Account().favorableAry = GetFavorableArray();
}

void RoleStore::AddRoleFavorable(int roleID, int favorableValue) {
    const int favour = GetRoleFavorable(roleID) + favorableValue;
    TGAEvent::TrackUserUpdateProperty(Format("role{}_favorable", roleID), favour);
    SetRoleFavorable(roleID, favour);
}

int RoleStore::GetRoleFavorableLevel(int roleID) { return Preferences::GetInt(LevelKey(roleID)); }

void RoleStore::SetRoleFavorableLevel(int roleID, int level) {
    SetIntToPrefs(LevelKey(roleID), level);
    if (LoginState::isLogin) Account().favorableLevelAry = GetFavorableLevelArray();
}

// ---- who has moved in

int RoleStore::GetRoleLockState(int roleID) { return Preferences::GetInt(StateKey(roleID)); }

void RoleStore::SetRoleState(int roleID, int state) {
    SetIntToPrefs(StateKey(roleID), state);
    if (LoginState::isLogin) Account().roleLockState = GetAllRoleLockState();
}

int RoleStore::GetRoleUnlockNum() {
    // Locked is -1, so Unlocked and Befriended both count: states 1, 0, -1, -1, -1, -1 make 2.
    // Four unlocked friends would still give 3.
    const auto unlocked =
        std::ranges::count_if(OfAllRoles(GetRoleLockState), [](int state) { return state >= Unlocked; });
    return std::min(static_cast<int>(unlocked), walkingRoles);
}

void RoleStore::SetRoleUnlockNum(int num) {
    SetIntToPrefs(unlockNumKey, num);
    // The text takes its count from the states and not from num, so the states must be set before
    // this call.
    if (LoginState::isLogin) Account().roleLockState = GetAllRoleLockState();
}

bool RoleStore::AreRolesSetUp() {
    // A flag that was never saved reads as true, which means not set up yet.
    return !GameDataManager::GetBoolFromPrefs(PrefsKey::firstIntroduction, true);
}

int RoleStore::FriendsAtHome() { return AreRolesSetUp() ? GetRoleUnlockNum() : 0; }

void RoleStore::GenerateRole(int roleID) {
    SetRoleFavorable(roleID, 0);
    SetRoleFavorableLevel(roleID, 0);
    SetRoleRedDotState(roleID, 0);
    // Both this marker and the state below are written out as -1, because 0 would mean the first
    // card here and an unlocked friend there.
    SetUnlockGamePass(roleID, noGamePass);
    SetRoleState(roleID, Locked);
}

// ---- news

int RoleStore::GetRoleRedDotState(int roleID) { return Preferences::GetInt(RedDotKey(roleID)); }
void RoleStore::SetRoleRedDotState(int roleID, int state) { SetIntToPrefs(RedDotKey(roleID), state); }
// One friend whose dot is exactly 1 is enough.
bool RoleStore::GetHomeRoleRedDotState() { return std::ranges::count(OfAllRoles(GetRoleRedDotState), 1) > 0; }

int RoleStore::GetUnlockGamePass(int index) { return Preferences::GetInt(GamePassKey(index)); }
void RoleStore::SetUnlockGamePass(int index, int state) { SetIntToPrefs(GamePassKey(index), state); }

int RoleStore::GetRoleLevelTutor() { return Preferences::GetInt(levelTutorKey); }
void RoleStore::SetRoleLevelTutor() { SetIntToPrefs(levelTutorKey, 1); }

// ---- the account's texts

std::string RoleStore::GetFavorableArray() { return StoredNumbers::ToText(OfAllRoles(GetRoleFavorable)); }
void RoleStore::SetFavorableArray(const std::string& text) { SetAllRoles(text, 0, SetRoleFavorable); }

std::string RoleStore::GetFavorableLevelArray() {
    return StoredNumbers::ToText(OfAllRoles(GetRoleFavorableLevel));
}
void RoleStore::SetFavorableLevelArray(const std::string& text) {
    SetAllRoles(text, 0, SetRoleFavorableLevel);
}

std::string RoleStore::GetAllRoleLockState() {
    std::vector<int> fields = OfAllRoles(GetRoleLockState);
    // The number follows the six states as a seventh field.
    fields.push_back(GetRoleUnlockNum());
    return StoredNumbers::ToText(fields);
}

void RoleStore::SetAllRoleLockState(const std::string& text) {
    SetAllRoles(text, Locked, SetRoleState);
    // Counted afresh from the states just set rather than taken from the text, so that the two
    // agree.
    SetRoleUnlockNum(GetRoleUnlockNum());
}
