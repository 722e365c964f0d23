#pragma once
#include <string>
#include <vector>

#include "game/characters/rewards/reward_item.h"
#include "game/core/tools/json.h"

// The table of what missions and trips drop.
namespace MyDataSourceMgr {

void LoadRewardData(const std::string& json);
// Rows that lack a key are left out. The lottery's rows have six entries.
std::vector<RewardItemData> ConvertRewardItemList(const Json& rows, size_t entries = 5);

}  // namespace MyDataSourceMgr
