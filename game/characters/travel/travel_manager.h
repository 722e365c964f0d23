#pragma once
#include <optional>
#include <vector>

#include "engine/scene/component.h"
#include "game/characters/travel/travel_records.h"
#include "game/characters/travel/travel_store.h"
#include "game/core/seams/account_section.h"
#include "game/core/tools/json.h"

class Mission;

// The friends' trips: what can be packed, how long they last, what comes back, and the levels that they open.
class TravelManager : public Component, public TravelStore {
public:
    static inline Ref<TravelManager> Instance;
    static TravelManager& Get();  // made when first needed; lives as long as the app

    // ---- the tables; empty until they are read
    std::vector<FoodItemData> foodItemList;
    std::vector<PostcardItemData> cardItemList;
    std::vector<TravelGamePassData> gamePassDataList;  // the trip that each chapter asks for
    DropPools role1_DropReward_Dic, role2_DropReward_Dic, role3_DropReward_Dic;

    std::vector<int> roleAnim;                          // the companions; once they have left, all travellers
    float totalSeconds = 0, waitSecond = 0;             // left of the trip, and of the wait for the next one
    int curCoin = 0, curFoodID = 0, curPostcardID = 0;  // packed; they stay until the reward is taken
    TravelRewardInfo rewardInfo;                        // the last roll
    std::optional<TravelGamePassData> gameInfo;         // the trip whose rewards are on the screen
    bool travelReady = false;  // an offer that the preparation screen has yet to show

    // ---- stock; a blank record for what the tables lack
    void InitTravelItem();  // once for each player
    FoodItemData GetFoodData(int itemID) const;
    PostcardItemData GetPostcardData(int itemID) const;

    // ---- packing; 0 takes it out again
    bool PayFare(int price);  // false when the player hasn't so many coins
    void RefundFare();
    void PackFood(int itemID);
    void PackPostcard(int itemID);
    std::vector<int> Companions() const;  // whom the snack adds to the friend who made the offer

    // ---- the trip
    static bool IsBagFree();  // nobody is away with it, and no reward lies in it
    bool CanLeave() const;
    void StartTrip();
    void SendTravellersAway();
    void EndTripNow();
    void EndWaitNow();
    void InitTravelingTime();  // both timers, by the device's clock
    void ReturnWhenDue();

    // ---- what it brings
    void GetTravelReward(const Mission* curMission);
    std::vector<int> GetRewardArray(const std::vector<int>& roleID, int dircetion, int level) const;
    void GetGamepassRewardData(const TravelGamePassData& info);  // opens the level that this trip is good for
    void GetGamepassRewardShow(const TravelGamePassData& info);  // announces it
    static constexpr const char* untoldLevel = "trip";           // owed until then
    static void TellOfLevel(const Json& trip);
    static void UnlockTravelGamepass(int gameChapter);
    static bool CompareInfo(const TravelGamePassData& info1, const TravelGamePassData& info2) {
        return info1 == info2;
    }

    static AccountSection Account();
    static void TakeOverTrip();       // the account's, which may have begun on another device
    static void ReturnUnspentFare();  // of a departure that never came

private:
    void OnCreate() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

    void InitPostcardList();
    void ReadPacked();
    static void FollowClockSetBack();
    void ReadWait();
    void ComeHome();
    TravelGamePassData PackedTrip() const;
    int ChaptersAsking() const;

    int untold = 0;  // the debt
};
