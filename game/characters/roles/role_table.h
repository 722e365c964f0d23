#pragma once
#include <string>
#include <vector>

#include "game/characters/roles/role_item_data.h"
#include "game/core/tools/json.h"

// The table of the friends: their names, their favour levels, and what each waits for.
namespace MyDataSourceMgr {

void LoadRoleData(const std::string& json);
std::vector<RoleItemData> ConvertRoleItemList(const Json& rows);

}  // namespace MyDataSourceMgr
