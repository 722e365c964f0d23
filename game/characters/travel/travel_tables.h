#pragma once
#include <string>
#include <vector>

#include "game/characters/travel/travel_records.h"
#include "game/core/tools/json.h"

// The tables that shape a trip. One that can't be read leaves TravelManager as it was.
namespace MyDataSourceMgr {

void LoadFoodData(const std::string& json);
void LoadTravelMissionData(const std::string& json);  // what each travel chapter asks for
void LoadTravelDropData(const std::string& json);
void LoadConstDataJson(const std::string& json);  // timers and thresholds, onto the board

std::vector<FoodItemData> ConvertTravelItemList(const Json& rows);
std::vector<TravelGamePassData> ConvertTravelGamepassList(const Json& rows);
std::vector<TravelRewardData> ConvertTravelRewardList(const Json& rows);

}  // namespace MyDataSourceMgr
