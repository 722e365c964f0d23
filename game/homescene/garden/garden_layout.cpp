/*
 * Fills three global containers from built-in JSON tables and answers lookups from two of them.
 * Each loader empties its container first, so loading again replaces the rows instead of doubling
 * them. The loaders have to run before the lookups: until then a coin is unknown and a path comes
 * back empty.
 */
#include "game/homescene/garden/garden_layout.h"

#include "engine/core/log.h"
#include "engine/files/built_in.h"
#include "game/core/tools/chance.h"
#include "game/core/tools/json.h"

static Json BuiltInTable(const std::string& name) {
    return ParseJson(BuiltIn::Read(name + ".json").value_or(""));
}
static float FloatIn(const Json& row, const char* field) { return static_cast<float>(NumberIn(row, field)); }

void MyDataSourceMgr::LoadCoinDataJson() {
    CoinDataManager::coinDatas.clear();
    // The table needs a name that outlives the loop, since items() walks it in place.
    const Json table = BuiltInTable("CoinData");
    for (const auto& [key, row] : table.items())
        CoinDataManager::coinDatas[key] = {FloatIn(row, "x"), FloatIn(row, "y"), IntIn(row, "flowerID")};
}

void MyDataSourceMgr::LoadFlowerJson() {
    FlowerDataMr::flowerDataList.clear();
    for (const Json& row : BuiltInTable("flower_data"))
        FlowerDataMr::flowerDataList.push_back(
            {IntIn(row, "id"), FloatIn(row, "pos_x"), FloatIn(row, "pos_y"), TextIn(row, "flowerstr")});
}

void MyDataSourceMgr::LoadPathJson() {
    FlyPathDataMgr::pathDic.clear();
    const Json table = BuiltInTable("Garden/path_data");
    for (const Json& row : ListIn(table, "bee"))
        FlyPathDataMgr::pathDic["bee"].push_back({FloatIn(row, "pos_x"), FloatIn(row, "pos_y"),
                                                  FloatIn(row, "waitTime"), FloatIn(row, "flyTime")});
}

void MyDataSourceMgr::LoadGardenLayout() {
    LoadCoinDataJson();
    LoadFlowerJson();
    LoadPathJson();
}

const CoinData* CoinDataManager::getCoinData(const std::string& key) {
    const auto found = coinDatas.find(key);
    // The pointer leads into coinDatas itself, so it holds only until LoadCoinDataJson clears the
    // map.
    if (found != coinDatas.end()) return &found->second;
    Log::Error("the garden has no place for coin " + key);
    return nullptr;
}

std::deque<FlyPathData> FlyPathDataMgr::GetRandomVector2sByKey(const std::string& key, int count) {
    const auto path = pathDic.find(key);
    if (path == pathDic.end()) {
        Log::Write("key not exist ==>" + key);
        return {};
    }
    // The draw uses up a copy, so pathDic stays whole for the next call. Asking for 5 out of 3
    // points gives 3.
    std::vector<FlyPathData> left = path->second;
    std::deque<FlyPathData> drawn;
    while (std::ssize(drawn) < count && !left.empty()) drawn.push_back(TakeAny(left));
    return drawn;
}
