#pragma once
#include <string>

// What a level of the garden wants, and what grows there.
struct GardenLevelData {
    int levelNeededStar = 0;
    int produceInternal = 0;  // seconds a coin
    int produceValue = 0;
    int produceCoinLimit = 0;  // the most coins that lie there at once
};

// The levels, from 1 on.
namespace GardenLevelDataManager {

void AddGardenLevelData(int key, const GardenLevelData& data);  // an error when it has a row already
// An account may come from a version with more levels: it gets the highest here. None below level 1.
const GardenLevelData* getGardenLevelData(int key);

}  // namespace GardenLevelDataManager

namespace MyDataSourceMgr {

// Also tells the purse what each level wants, and the results their goals. A faulty row ends the reading.
void LoadGardenLevelDataJson(const std::string& json);

}  // namespace MyDataSourceMgr
