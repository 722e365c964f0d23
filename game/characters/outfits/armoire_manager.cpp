/*
 * Turns the armoire table into lists of items by role and position, and compares their lengths
 * with the seen counts to tell whether a role has something new. The table has to be loaded before
 * lookups can find an item. When the account is replaced, what it owns for the roles at home is
 * marked as seen, so that it doesn't show up as news.
 */
#include "game/characters/outfits/armoire_manager.h"

#include <algorithm>
#include <span>

#include "engine/core/clock.h"
#include "engine/scene/node.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/roles/role_store.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/json.h"

namespace {

armoireItemInfo ItemOf(const Json& row) {
    return {.position = TextIn(row, "position"),
            .name = TextIn(row, "name"),
            .lockType = IntIn(row, "lockType"),
            .spriteName = TextIn(row, "sprite"),
            .roleName = "role" + TextIn(row, "roleType"),
            .descripton = TextIn(row, "description"),
            .coinNum = IntIn(row, "coinNum"),
            .couponNum = IntIn(row, "couponNum")};
}

// Names are compared within this one list, so the same name may still stand under another position
// or role. The first of two rows stays.
std::vector<armoireItemInfo> ItemsOf(const Json& rows) {
    std::vector<armoireItemInfo> items;
    for (const Json& row : rows) {
        const armoireItemInfo item = ItemOf(row);
        if (item.name.empty() || std::ranges::count(items, item.name, &armoireItemInfo::name) > 0) continue;
        DecorationRecord::InitRecordArmoire(item.roleName, item.name);
        items.push_back(item);
    }
    return items;
}

// The friends at home are taken from the front of the array: 2 gives role1 and role2. The count
// must lie between 0 and the array's size, 3.
std::span<const char* const> RolesAtHome() {
    const int count = RoleStore::FriendsAtHome();
    return std::span(ArmoireManager::armoireIconArray).first(count);
}

}  // namespace

void ArmoireManager::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    GameEvents::AccountReplaced.Add(this, &ArmoireManager::SetArmoireNewState);
}

void ArmoireManager::OnFrame() {
    if (time > 0) time -= Clock::FrameTime();
    // Worked out after the countdown, so the lock lifts in the very frame in which `time` runs
    // out. A newly set `time` locks from the next run of this method.
    changeLock = time > 0;
}

void ArmoireManager::LoadArmoireJson(const std::string& json) {
    const Json table = ParseJson(json);
    for (const char* roleName : armoireIconArray)
        for (const char* position : positions)
            rolesArmoire[roleName].unlockInfos[position] =
                ItemsOf(ListIn(ValueIn(table, roleName), position));
}

RoleArmoire& ArmoireManager::getRoleArmoire(const std::string& roleName) { return rolesArmoire[roleName]; }

// Positions are tried in the map's alphabetical order: clothes, hair, hat, shoes. The pointer
// leads into the stored list, so it must not be kept across another load of the table.
const armoireItemInfo* ArmoireManager::FindItem(const std::string& roleName, const std::string& name) {
    for (const auto& [position, items] : getRoleArmoire(roleName).unlockInfos)
        if (const auto item = std::ranges::find(items, name, &armoireItemInfo::name); item != items.end())
            return &*item;
    return nullptr;
}

// Hair is counted by role in any case, the other positions only while `fashion_abswitch` is 0;
// otherwise the count shared by the roles is used. With five items listed, four seen means news
// and five means none.
bool ArmoireManager::HasNews(const std::string& roleName, const std::string& position) {
    const bool countsByRole = position == "hair" || Board().fashion_abswitch == 0;
    const int seen = countsByRole ? ArmoireDataManager::getPositionIsNew(roleName, position)
                                  : ArmoireDataManager::getPositionIsNew(position);
    return seen < std::ssize(getRoleArmoire(roleName).unlockInfos[position]);
}

bool ArmoireManager::GetArmoireNewState() {
    for (const char* roleName : RolesAtHome())
        for (const char* position : positions)
            if (HasNews(roleName, position)) return true;
    return false;
}

void ArmoireManager::SetArmoireNewState() {
    // Can run again without harm to the counts, because setItemIsNew skips items that were already
    // seen.
    for (const char* roleName : RolesAtHome())
        for (const char* position : positions)
            for (const armoireItemInfo& item : getRoleArmoire(roleName).unlockInfos[position])
                if (ArmoireDataManager::getItemUnlock(item) == 1) ArmoireDataManager::setItemIsNew(item);
}
