#pragma once
#include <deque>
#include <map>
#include <string>
#include <vector>

#include "engine/core/geometry.h"

// Where things are in the garden, as three built-in tables tell it. They count in pixels of its picture.

inline constexpr Vec2 kGardenMiddle{673, 1165};

struct CoinData {
    float PosX = 0, PosY = 0;
    int flowerID = 0;  // that it grows from

    Vec2 Place() const { return Vec2{PosX, PosY} - kGardenMiddle; }
};

struct FlowerData {
    int id = 0;
    float pos_x = 0, pos_y = 0;
    std::string flowerstr;  // its looks from level 1 on: a|b

    Vec2 Place() const { return Vec2{pos_x, pos_y} - kGardenMiddle; }
};

struct FlyPathData {
    float pos_x = 0, pos_y = 0;
    float waitTime = 0;  // seconds there
    float flyTime = 0;   // the way there takes so many times as long as at full speed

    Vec2 Place() const { return Vec2{pos_x, pos_y} - kGardenMiddle; }
};

namespace CoinDataManager {
inline std::map<std::string, CoinData> coinDatas;     // from "1" on
const CoinData* getCoinData(const std::string& key);  // none, with an error, for a stranger
}  // namespace CoinDataManager

namespace FlowerDataMr {
inline std::vector<FlowerData> flowerDataList;
}

namespace FlyPathDataMgr {
inline std::map<std::string, std::vector<FlyPathData>> pathDic;
std::deque<FlyPathData> GetRandomVector2sByKey(const std::string& key, int count);  // none of them twice
}  // namespace FlyPathDataMgr

namespace MyDataSourceMgr {
void LoadCoinDataJson();
void LoadFlowerJson();
void LoadPathJson();
void LoadGardenLayout();  // all three
}  // namespace MyDataSourceMgr
