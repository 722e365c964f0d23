/*
 * Keeps the garden's levels in a map sorted by number and fills it from JSON, checking four
 * numbers of each row on the way. The star thresholds also go elsewhere: each row adds an unlock
 * entry, and after the last row CurrencyMgr gets the whole list.
 */
#include "game/homescene/garden/garden_levels.h"

#include <map>
#include <stdexcept>

#include "engine/core/format.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/tools/json.h"

static std::map<int, GardenLevelData> gardenLevelDatas;

void GardenLevelDataManager::AddGardenLevelData(int key, const GardenLevelData& data) {
    if (!gardenLevelDatas.emplace(key, data).second)
        throw std::runtime_error(Format("garden level {} stands twice", key));
}

const GardenLevelData* GardenLevelDataManager::getGardenLevelData(int key) {
    const auto above = gardenLevelDatas.upper_bound(key);
    // upper_bound finds the first level above the key, and the one before it is the answer. With
    // levels 1 to 10, key 12 gives level 10 and key 0 gives null.
    return above == gardenLevelDatas.begin() ? nullptr : &std::prev(above)->second;
}

static int Required(const Json& row, const char* field, int least) {
    // A missing field becomes least - 1, so the check below refuses it just like a value that is
    // too small.
    const int value = IntIn(row, field, least - 1);
    if (value < least) throw std::runtime_error(Format("a garden level has no sound {}", field));
    return value;
}

void MyDataSourceMgr::LoadGardenLevelDataJson(const std::string& json) {
    gardenLevelDatas.clear();
    const Json table = ParseJson(json);
    for (const auto& [key, row] : table.items()) {
        const GardenLevelData level{Required(row, "needStar", 0), Required(row, "produceInterval", 1),
                                    Required(row, "produceValue", 0), Required(row, "produceLimit", 0)};
        FinishUnlockManager::UnlockItemList.push_back(FinishUnlockManager::CreatUnlockInfo(
            level.levelNeededStar, "", UnlockItemType::Garden, "小花园", "", IntIn(row, "id")));
        GardenLevelDataManager::AddGardenLevelData(IntOf(key), level);
    }
    std::vector<int> stars;
    // The map goes by number, so level 2 comes before level 10 whatever order the text keys had.
    for (const auto& [number, level] : gardenLevelDatas) stars.push_back(level.levelNeededStar);
    CurrencyMgr::LoadUpgradCostsInfo(std::move(stars));
}
