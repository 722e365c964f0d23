/*
 * Turns JSON texts into the tables that TravelManager holds and the constants on the board. Each
 * loader of a table builds its whole result before it assigns, so an exception on the way leaves
 * the earlier table in place. The snack and trip lists pass over rows that lack a column, while
 * the drop table throws when a direction or a level is short. The constants are taken one by one,
 * and the travel timers are worked out again after them.
 */
#include "game/characters/travel/travel_tables.h"

#include <stdexcept>

#include "engine/core/format.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/strict_table.h"

namespace MyDataSourceMgr {

using namespace StrictTable;

// The values follow the order of FoodItemData's fields, so a field added in the middle would shift
// them. itemNum and itemLock stay 0 here, as they belong to the player and not to the table.
std::vector<FoodItemData> ConvertTravelItemList(const Json& rows) {
    std::vector<FoodItemData> snacks;
    for (const Json& row : rows)
        if (HasKeys(row, {"id", "name", "role", "distance", "pricetype", "price", "info"}))
            snacks.push_back({Int(row, "id"), Text(row, "name"), Numbers(Text(row, "role")),
                              Int(row, "distance"), Int(row, "pricetype"), Int(row, "price"),
                              Text(row, "info")});
    return snacks;
}

void LoadFoodData(const std::string& json) {
    TravelManager::Get().foodItemList = ConvertTravelItemList(Rows(json));
}

// The order of the rows matters: TravelManager takes a row's place, from 1, as its chapter. The
// order within role_request matters too, since trips are compared list by list.
std::vector<TravelGamePassData> ConvertTravelGamepassList(const Json& rows) {
    std::vector<TravelGamePassData> trips;
    for (const Json& row : rows)
        if (HasKeys(row, {"distance", "role_request", "direction"}))
            trips.push_back(
                {Int(row, "distance"), Numbers(Text(row, "role_request")), Int(row, "direction")});
    return trips;
}

void LoadTravelMissionData(const std::string& json) {
    TravelManager::Get().gamePassDataList = ConvertTravelGamepassList(Rows(json));
}

// ---- what the friends bring home

std::vector<TravelRewardData> ConvertTravelRewardList(const Json& rows) {
    std::vector<TravelRewardData> drops;
    for (const Json& row : rows)
        if (HasKeys(row, {"drop_level", "drop_id"}))
            drops.push_back({Text(row, "drop_level"), Text(row, "drop_id")});
    return drops;
}

// The first four usable rows are directions 1 to 4. Only the number of parts in dropLevel counts,
// not their values: "1|2|3" makes levels 1, 2 and 3, which take the first three comma-separated
// groups of dropID. Further groups are ignored.
static DropPools ReadPools(const Json& table, const char* role) {
    constexpr size_t directions = 4;
    const std::vector<TravelRewardData> rows = ConvertTravelRewardList(ListIn(table, role));
    if (rows.size() < directions) throw std::runtime_error(Format("{} lacks a direction", role));

    DropPools pools;
    for (size_t row = 0; row < directions; row++) {
        const size_t levels = Joined::Split(rows[row].dropLevel, '|').size();
        const std::vector<std::string> groups = Joined::Split(rows[row].dropID, ',');
        // Fewer groups than levels would make the loop below read past the end.
        if (groups.size() < levels) throw std::runtime_error(Format("{} lacks the drops of a level", role));
        for (size_t level = 0; level < levels; level++)
            pools[static_cast<int>(row + 1)][static_cast<int>(level + 1)] = Numbers(groups[level]);
    }
    return pools;
}

void LoadTravelDropData(const std::string& json) {
    const Json table = ParseJson(json);
    // All three are read before one is assigned, so a bad third table can't leave the friends with
    // a mix of old and new.
    const DropPools pools[] = {ReadPools(table, "role1"), ReadPools(table, "role2"),
                               ReadPools(table, "role3")};
    TravelManager& travel = TravelManager::Get();
    travel.role1_DropReward_Dic = pools[0];
    travel.role2_DropReward_Dic = pools[1];
    travel.role3_DropReward_Dic = pools[2];
}

// ---- constants

void LoadConstDataJson(const std::string& json) {
    const Json table = ParseJson(json);
    // The field's present value is handed in as the fallback, for a key that gives none.
    const auto take = [&](const char* key, auto& field) { field = JsonTo(ValueIn(table, key), field); };
    take("task_interval", Board().nextMissionTimeInterval);
    take("travel_interval", Board().travel_interval);
    take("travel_switch", Board().travel_switch);
    take("travel_unlock_star", Board().travel_unlock_star);
    take("travel_unlock_favorable", Board().travel_unlock_favorable);
    take("travel_unlock_roleID", Board().travel_unlock_roleID);
    // Instance is tested instead of calling Get(), which would make the manager just for this.
    if (TravelManager::Instance)
        TravelManager::Instance->InitTravelingTime();  // the wait has another length now
}

}  // namespace MyDataSourceMgr
