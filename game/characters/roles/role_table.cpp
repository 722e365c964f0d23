/*
 * Reads the friends from JSON into RoleManager's list and then adds the first friend's star
 * condition to the unlock goals. A row without the needed keys is passed over, while one that
 * contradicts itself ends the load with an exception.
 */
#include "game/characters/roles/role_table.h"

#include <stdexcept>

#include "engine/core/format.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/strict_table.h"

namespace MyDataSourceMgr {

using namespace StrictTable;

static RoleItemData ReadRole(const Json& row) {
    RoleItemData role{.roleName = Text(row, "role_name"),
                      .roleID = Int(row, "role_id"),
                      .favorableLevel = Numbers(Text(row, "favorable_level")),
                      .conditionRole = Numbers(Text(row, "unlock_condition_role")),
                      .conditionFavorable = Numbers(Text(row, "unlock_condition_favorable")),
                      .conditionStar = Int(row, "unlock_condition_star"),
                      .roleIntroduction = Text(row, "role_introduction")};
    // MayMoveIn walks the two condition lists with one index, so they must be equally long.
    if (role.roleID < 1 || role.conditionRole.size() != role.conditionFavorable.size())
        throw std::runtime_error(Format("the row of role {} doesn't add up", role.roleID));
    return role;
}

// The order of the rows is kept, and GetRoleData looks up friend n at place n - 1, so the table
// has to run from role 1 without gaps.
std::vector<RoleItemData> ConvertRoleItemList(const Json& rows) {
    std::vector<RoleItemData> roles;
    for (const Json& row : rows)
        if (HasKeys(row, {"role_id", "role_name", "favorable_level", "unlock_condition_star",
                          "unlock_condition_role", "unlock_condition_favorable", "role_introduction"}))
            roles.push_back(ReadRole(row));
    return roles;
}

static void AddGoal(const RoleItemData& firstRole) {
    using namespace FinishUnlockManager;
    const std::string title = "角色-" + GPLocalizeMgr::GetLocalizedValue(firstRole.roleName);
    UnlockItemList.push_back(CreatUnlockInfo(firstRole.conditionStar, "role1", UnlockItemType::Role, title));
    SequenceUnlockList();  // the other tables' goals are in order by now
}

void LoadRoleData(const std::string& json) {
    // The rows are converted before the list is replaced, so a throw leaves the former list in
    // place.
    RoleManager::Get().roleItemList = ConvertRoleItemList(Rows(json));
    for (const RoleItemData& role : RoleManager::Get().roleItemList)
        if (role.roleID == 1) AddGoal(role);
}

}  // namespace MyDataSourceMgr
