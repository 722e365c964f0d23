#pragma once
#include <optional>
#include <vector>

#include "engine/scene/component.h"
#include "game/characters/travel/travel_records.h"
#include "game/characters/travel/travel_store.h"
#include "game/core/seams/account_section.h"

// The friends' trips: what can be packed, what comes back, and the levels that they open.
class TravelManager : public Component, public TravelStore {
public:
    static inline Ref<TravelManager> Instance;
    static TravelManager& Get();  // made when first needed; lives as long as the app

    // ---- the tables; empty until they are read
    std::vector<FoodItemData> foodItemList;
    std::vector<PostcardItemData> cardItemList;
    std::vector<TravelGamePassData> gamePassDataList;  // the trip that each chapter asks for
    DropPools role1_DropReward_Dic, role2_DropReward_Dic, role3_DropReward_Dic;

    std::optional<TravelGamePassData> gameInfo;  // the trip whose rewards are on the screen

    void InitTravelItem();  // once for each player

    static bool CompareInfo(const TravelGamePassData& info1, const TravelGamePassData& info2) {
        return info1 == info2;
    }

    void GetGamepassRewardShow(const TravelGamePassData& info);  // announces the level that this trip opened

    static AccountSection Account();

private:
    void OnCreate() override;
    void InitPostcardList();
};
