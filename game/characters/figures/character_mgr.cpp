/*
 * Keeps the friends on the home map in one table by role number and hands requests on to them.
 * CreateRole fills the table, CharacterUpdate drives the figures in it, and requests for one role
 * go through CharacterOf, which gives null for a role that isn't there. The travel states and the
 * list of roles created so far lie in the preferences, so trips can be read and set without an
 * instance. DismissAll clears the travel states and the table together.
 */
#include "game/characters/figures/character_mgr.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/characters/figures/ui_character_base.h"
#include "game/characters/rewards/reward_item.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/debug/ui_gm_tools_window.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"

static std::string TravelStateKey(int roleID) { return Format("characterTravelState_{}", roleID); }

void CharacterMgr::OnCreate() {
    // When FirstWins says no, this object leaves before it sets itself as the EndMission handler.
    if (!FirstWins(Instance, this)) return;
    UIGMToolsWindow::EndMission.Set(this, &CharacterMgr::OnClickBtnRoleRequestMissionCallback);
}

Ref<UICharacterBase> CharacterMgr::CharacterOf(int roleID) const {
    return roleDic.contains(roleID) ? roleDic.at(roleID) : nullptr;
}

// Adds the role to a comma-separated list in order of first creation: "1,3" and role 2 give
// "1,3,2", while an empty list gives "2" with no comma in front.
static void NoteCreated(int roleID) {
    const std::string role = std::to_string(roleID), created = Preferences::GetString(PrefsKey::UnlockRoleID);
    if (Joined::Has(created, role, ',')) return;
    GameDataManager::SetStringToPrefs(PrefsKey::UnlockRoleID, created.empty() ? role : created + "," + role);
}

void CharacterMgr::CreateRole(int roleID) {
    // This range also guards the index below: figures has three entries, so walkingRoles must not
    // exceed 3 unless a prefab is added.
    if (roleID < 1 || roleID > RoleManager::walkingRoles) return;
    NoteCreated(roleID);
    const Template* figures[] = {&role1ObjPrefab, &role2ObjPrefab, &role3ObjPrefab};
    // For a new role, operator[] puts in an empty Ref, which the next line fills at once. The
    // loops over roleDic call through every entry unchecked, so none may stay empty.
    Ref<UICharacterBase>& character = roleDic[roleID];
    if (!character) character = figures[roleID - 1]->Make(trans)->Get<UICharacterBase>();
    // Comes before InitCharacter, which may switch a locked friend off again. InitCharacter does
    // its work only once per figure.
    character->node->SetActive(true);
    character->InitCharacter(roleID);
}

void CharacterMgr::CharacterUpdate() {
    for (const auto& [role, character] : roleDic) character->CharacterUpdate();
}

void CharacterMgr::DismissAll() {
    // Before the check for an instance, so that the travel states go even when there is no map.
    for (int role = 1; role <= RoleManager::walkingRoles; role++) Preferences::Delete(TravelStateKey(role));
    if (!Instance) return;
    // The table is emptied before the nodes go, so a lookup made meanwhile finds no figure that is
    // being destroyed.
    for (const auto& [role, character] : std::exchange(Instance->roleDic, {})) character->node->Destroy();
}

Vec2 CharacterMgr::GetPosByType(CharacterPosType type) { return WalkingPaths::SpotOf(type); }

void CharacterMgr::PlayTween() {
    for (const auto& [role, character] : roleDic) character->TweenPlay();
}

void CharacterMgr::PauseTween() {
    for (const auto& [role, character] : roleDic) character->TweenPause();
}

// ---- missions

bool CharacterMgr::GetRoleState(int roleID) const {
    // Free means on the map, with neither a present nor a waiting mission, and not on a trip. An
    // absent role is logged and counts as not free.
    const Ref<UICharacterBase> character = CharacterOf(roleID);
    if (!character) Log::Write(Format("GetRoleState ===> 不存在的roleID==>{}", roleID));
    return character && character->CheckCharacterState() && !IsAway(roleID);
}

bool CharacterMgr::GetCharacterMissionState(int roleID) const {
    return CharacterOf(roleID) && CharacterOf(roleID)->IsRoleDoMission();
}

bool CharacterMgr::IsAskedFor(const std::string& furniture) const {
    return std::ranges::any_of(roleDic, [&](const auto& entry) {
        const MissionPtr& mission = entry.second->mission;
        return mission && !mission->complete && mission->Is(MissionType::UseDecorate) &&
               mission->data.checkdecorate == furniture;
    });
}

void CharacterMgr::SetMissionByRoleID(int roleID, MissionPtr mission) {
    if (const auto character = CharacterOf(roleID)) character->SetMission(std::move(mission));
}

void CharacterMgr::OnClickBtnRoleRequestMissionCallback(int roleID) {
    if (const auto character = CharacterOf(roleID)) character->GMToolsRefreshMission();
}

void CharacterMgr::ShowFavorable(const OrderedCounts& favourByRole) {
    RoleManager& roles = RoleManager::Get();
    for (const auto& [role, favour] : favourByRole) {
        // Skipped before the lookup, so a role without new favour needn't be on the map.
        if (favour == 0) continue;
        const Ref<UICharacterBase> character = CharacterOf(role);
        if (!character) return Log::Write("ShowFavorable ===> roleID is null");
        // The role's level is brought up to date first, and the progress that results is what the
        // heart bubble shows.
        const FavourProgress progress = roles.UpdateRoleFavorableLevel(roles.GetRoleData(role));
        character->SetHeartProgressInfo(favour, progress);
    }
}

// ---- trips

bool CharacterMgr::IsAway(int roleID) { return Preferences::GetInt(TravelStateKey(roleID)) == 1; }

void CharacterMgr::StaticSetCharacterTravelState(const std::vector<int>& roleIDs, int travelState) {
    for (const int role : roleIDs) GameDataManager::SetIntToPrefs(TravelStateKey(role), travelState);
}

// A friend on the map stores the state and changes scale at once; for an absent one only the
// preference is written. IsAway takes 1 alone as away.
void CharacterMgr::SetCharacterTravelState(const std::vector<int>& roleIDs, int travelState) {
    for (const int role : roleIDs) {
        if (const auto character = CharacterOf(role))
            character->SetCharacterTravelState(travelState == 1);
        else
            StaticSetCharacterTravelState({role}, travelState);
    }
}

// ---- outfits

void CharacterMgr::ChangeSkinByIdAndName(const std::string& roleID, const std::string& name) {
    const int role = CFunc::ObjToInt32(roleID);
    // Role numbers start at 1, so 0 is free to stand for an ID that gave no number.
    if (role == 0) return Log::Write("roleID is Error===>" + roleID);
    if (const auto character = CharacterOf(role)) character->ChangeRoleSkinByName(name);
}

void CharacterMgr::RandomChangeSkin() {
    if (const auto character = CharacterOf(1)) character->RandomChangeSkin();
}

void CharacterMgr::ResetSkin() {
    if (const auto character = CharacterOf(1)) character->ResetSkin();
}
