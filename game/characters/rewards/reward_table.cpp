/*
 * Turns the JSON reward table into the rows that RewardManager draws from. Draw finds a row by its
 * position, so the order of the rows matters.
 */
#include "game/characters/rewards/reward_table.h"

#include <optional>

#include "engine/core/format.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/core/tools/strict_table.h"

namespace MyDataSourceMgr {

using namespace StrictTable;

static std::optional<RewardItemData> ReadReward(const Json& row, size_t entries) {
    // A missing key rejects the whole row, here and in the loop below; no half-filled row gets
    // through.
    if (!HasKeys(row, {"rewardid", "decoratename"})) return std::nullopt;
    RewardItemData reward{.decorateName = Text(row, "decoratename"), .rewardID = Text(row, "rewardid")};
    for (size_t n = 1; n <= entries; n++) {
        const std::string item = Format("item{}", n), num = Format("num{}", n),
                          weight = Format("weight{}", n);
        if (!HasKeys(row, {item.c_str(), num.c_str(), weight.c_str()})) return std::nullopt;
        // Keys count from 1 and entries from 0: item1 goes to entry 0. More entries than the row
        // can hold make at() throw.
        reward.entries.at(n - 1) = {Text(row, item), Int(row, num), Int(row, weight)};
    }
    return reward;
}

std::vector<RewardItemData> ConvertRewardItemList(const Json& rows, size_t entries) {
    std::vector<RewardItemData> rewards;
    for (const Json& row : rows)
        if (const auto reward = ReadReward(row, entries)) rewards.push_back(*reward);
    return rewards;
}

void LoadRewardData(const std::string& json) {
    // Replaces the former table as a whole.
    RewardManager::Get().rewardDropBag = ConvertRewardItemList(Rows(json));
}

}  // namespace MyDataSourceMgr
