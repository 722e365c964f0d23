/*
 * Turns stored favour into levels and lets friends move in. GetRoleData joins a row of the role
 * table with the saved numbers, StoreLevelReached works out and saves the level, and a rise leads
 * through UnlockGamePassEvent to the new-level pop-up or, if that level opens nothing, to the
 * check for the next friend. A card still to be flashed is kept both in gamePassDic and in the
 * store, so it outlasts the run.
 */
#include "game/characters/roles/role_manager.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/scene/node.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/first_instance.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/catalogue/game4_story.h"

RoleManager& RoleManager::Get() {
    if (!Instance) Node::Make("RoleManager")->Add<RoleManager>();
    return *Instance;
}

void RoleManager::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
}

// The answer is a reference into roleItemList, so it doesn't outlive a reload of the table. Row n
// - 1 must be friend n; an ID outside the table is logged and gets the nearest row, so 7 among six
// rows gives friend 6.
RoleItemData& RoleManager::GetRoleData(int roleID) {
    constexpr int starsWithoutTable = 30;
    const int count = static_cast<int>(roleItemList.size());
    if (roleID < 1 || roleID > count)
        Log::Error(Format("GetRoleData error roleID = {} ***roleItemList.count = {}", roleID, count));
    // The blank has roleState 0, which is Unlocked, so MayMoveIn refuses it and nobody moves in
    // without a table.
    if (count == 0) return blank = {.conditionStar = starsWithoutTable};

    roleID = std::clamp(roleID, 1, count);
    RoleItemData& role = roleItemList[static_cast<size_t>(roleID - 1)];
    role.roleFavorable = GetRoleFavorable(roleID);
    role.roleState = GetRoleLockState(roleID);
    role.roleFavorableLevel = GetRoleFavorableLevel(roleID);
    return role;
}

// ---- favour levels

static int Threshold(const RoleItemData& role, int level) {
    // With thresholds 10, 30 and 60, level 2 wants 30, level 5 counts as the highest and wants 60,
    // and level 0 gives 0, as does an empty list.
    level = std::min(level, static_cast<int>(role.favorableLevel.size()));
    return level < 1 ? 0 : role.favorableLevel[static_cast<size_t>(level - 1)];
}

int RoleManager::GetRoleCurLevelValue(int roleID, int level) { return Threshold(GetRoleData(roleID), level); }

static FavourProgress StoreLevelReached(const RoleItemData& role) {
    if (role.favorableLevel.empty()) return {};
    const int favour = RoleStore::GetRoleFavorable(role.roleID);
    // The thresholds must rise. With 10, 30 and 60, a favour of 45 stops at 60: level 2, 15 into a
    // span of 30. A favour of exactly 30 is already level 2. From 60 on nothing is found, so the
    // level is 3 and the span 0.
    const auto next = std::ranges::find_if(role.favorableLevel, [&](int wanted) { return favour < wanted; });
    const int level = static_cast<int>(next - role.favorableLevel.begin());
    const int reached = Threshold(role, level);
    const bool isHighest = next == role.favorableLevel.end();

    if (level > 0 && !isHighest) RoleStore::SetRoleState(role.roleID, RoleStore::Befriended);
    RoleStore::SetRoleFavorableLevel(role.roleID, level);
    return {level, favour - reached, isHighest ? reached : *next - reached};
}

FavourProgress RoleManager::UpdateRoleFavorableLevel(const RoleItemData& role) {
    // Read before StoreLevelReached overwrites it.
    beforeLevel = GetRoleFavorableLevel(role.roleID);
    return StoreLevelReached(role);
}

int RoleManager::LevelReached(int roleID) {
    RoleManager& roles = Get();
    // For an ID outside the table GetRoleData would answer with another friend's row, and the
    // level would be that friend's.
    if (roleID < 1 || roleID > std::ssize(roles.roleItemList)) return GetRoleFavorableLevel(roleID);
    return roles.UpdateRoleFavorableLevel(roles.GetRoleData(roleID)).level;
}

FavourProgress RoleManager::OnlyUpdateRoleFavorableLevel(const RoleItemData& role) {
    const int levelBefore = GetRoleFavorableLevel(role.roleID);
    const FavourProgress progress = StoreLevelReached(role);
    const Ref<HomeController> home = HomeController::Instance;
    // A risen level shows its own news; otherwise a newcomer may be introduced, provided the home
    // screen's role button is showing.
    if (progress.level > levelBefore)
        UnlockGamePassEvent(role.roleID, progress.level);
    else if (home && home->roleBtn->IsActiveSelf())
        UnlockRoleAnimation();
    return progress;
}

// ---- the friends' own levels

void RoleManager::UnlockGamePassEvent(int roleID, int level) {
    const LevelList& levels = Game4Story::GetTagerList(contentType::character, roleID);
    // Favour level 1 opens the first of the friend's levels. A favour level past the end of the
    // list has nothing to show, so the next friend gets the turn.
    if (level < 1 || level > std::ssize(levels)) return UnlockRoleAnimation();
    UnlockNewGamePass(roleID, *levels[static_cast<size_t>(level - 1)]);
}

void RoleManager::UnlockNewGamePass(int roleID, const JigSawItemData& unlockPass) {
    constexpr int cardsInPanel = 7;
    SetRoleRedDotState(roleID, 1);
    // Settled before ShownOrNew, which may open the pop-up and so change the answer. An open
    // pop-up gets its next row, a new one starts at row 0.
    gameReceivedIndex = GameReceiveUI::Shown() ? gameReceivedIndex + 1 : 0;
    if (const auto popUp = GameReceiveUI::ShownOrNew())
        popUp->LoadThumbnail(unlockPass.name, gameReceivedIndex, roleID, unlockPass.sequence);

    const int place = unlockPass.sequence - 1;
    // The panel counts its cards from 0, seven to a set: sequence 3 gives card 2, sequence 9 gives
    // 8 - 7 = 1.
    gamePassDic[roleID] = place < cardsInPanel ? place : place - cardsInPanel;
    SetUnlockGamePass(roleID, gamePassDic[roleID]);
}

void RoleManager::CheckUnlockGamePass() {
    for (int role = 1; role <= roleCount; role++)
        if (const int card = GetUnlockGamePass(role); card != noGamePass) gamePassDic[role] = card;
}

// ---- moving in

bool RoleManager::MayMoveIn(const RoleItemData& role) {
    if (role.roleState != Locked) return false;
    // Each pair must be met; ReadRole has made sure that both lists are equally long. GetRoleData
    // refreshes the other rows in place, so role stays valid.
    for (size_t i = 0; i < role.conditionRole.size(); i++)
        if (GetRoleData(role.conditionRole[i]).roleFavorable < role.conditionFavorable[i]) return false;
    return Board().allStarCount >= role.conditionStar;
}

void RoleManager::UnlockNewRole(const RoleItemData& role) {
    TGAEvent::TrackRoleUnlockEnd("role_unlock", role.roleID);
    SetRoleState(role.roleID, Unlocked);
    SetRoleUnlockNum(GetRoleUnlockNum());
}

int RoleManager::CheckUnlockRole() {
    // Friends are asked about by number: with one unlocked, it is friend 2's turn. One call lets
    // in one friend at most.
    const RoleItemData& candidate = GetRoleData(GetRoleUnlockNum() + 1);
    if (!MayMoveIn(candidate)) return 0;
    UnlockNewRole(candidate);
    return candidate.roleID;
}

// Only the home screen can introduce a friend; it asks by itself when it is back.
void RoleManager::UnlockRoleAnimation() {
    if (!HomeController::Instance) return;
    if (const int newcomer = CheckUnlockRole(); newcomer > 0) HomeController::Instance->UnLockRole(newcomer);
}

// ---- a new player, and another one

void RoleManager::InitRoleIntroduction() {
    if (roleItemList.empty()) return;  // it waits for a run in which the table can be read
    for (int role = 1; role <= static_cast<int>(roleItemList.size()); role++) GenerateRole(role);
    // Cleared after the friends are written, because from here on AreRolesSetUp answers true and
    // their states count.
    GameDataManager::SetBoolToPrefs(PrefsKey::firstIntroduction, false);
}

void RoleManager::OnClearRoleData() {
    gamePassDic.clear();
    curRoleUID = 1;
    for (int role = 1; role <= roleCount; role++) {
        SetRoleRedDotState(role, 0);
        // The store is reset along with the map, or CheckUnlockGamePass would bring the old cards
        // back.
        SetUnlockGamePass(role, noGamePass);
    }
}

// Without its texts the account is of a player whose friends are still to be set up.
static void ApplyAccount(const UserInfo& record) {
    if (record.roleLockState.Get().empty()) return;
    RoleStore::SetFavorableArray(record.favorableAry);
    RoleStore::SetFavorableLevelArray(record.favorableLevelAry);
    RoleStore::SetAllRoleLockState(record.roleLockState);
    GameDataManager::SetBoolToPrefs(PrefsKey::firstIntroduction, false);
}

static void GatherAccount(UserInfo& record) {
    // Before the set-up friends read as unlocked, and the record would be filled with that.
    if (!RoleStore::AreRolesSetUp()) return;
    record.favorableAry = RoleStore::GetFavorableArray();
    record.favorableLevelAry = RoleStore::GetFavorableLevelArray();
    record.roleLockState = RoleStore::GetAllRoleLockState();
}

AccountSection RoleManager::Account() {
    return {"roles", [] { Get().OnClearRoleData(); }, ApplyAccount, GatherAccount};
}
