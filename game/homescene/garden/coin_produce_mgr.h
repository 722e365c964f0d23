#pragma once
#include <map>
#include <vector>

#include "engine/core/event.h"
#include "engine/scene/scenes.h"
#include "game/homescene/garden/garden_levels.h"
#include "game/platform/adverts/reward_type.h"

class Coin;

// Lets coins grow in the garden, also for the time the player was away. It stands outside the map's page, and
// so goes on while another tab shows. Only their numbers are kept; their places are drawn anew.
class CoinProduceMgr : public Component {
public:
    static inline Ref<CoinProduceMgr> instance;
    static inline Event<int> CoinAddCallBack;      // a coin of this value was collected
    static inline Event<int> CoinProduceCallBack;  // this flower is about to bring one forth

    float ProduceDelay = 0;  // the next coin of a batch waits so many seconds

    void Init();  // lays out what is kept and catches up; a closed garden stays empty
    void LevelUp(int number);
    void AdRewardCallBack(RewardType type);     // the bee's, or the can's
    static void RewardUnseen(RewardType type);  // before the garden is laid out

    bool CheckCurrentValueState() const;           // plain coins lie there
    bool CheckCurrentValueStateForKettle() const;  // it is full
    bool IsGrowing() const;                        // some are not ripe yet

    // ---- for the coins
    void CoinProduceFinish(int flowerID) { CoinProduceCallBack.Raise(flowerID); }
    void CoinCollectFinish(int index, int value);

private:
    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;
    void OnAccountReplaced();
    void Credit(int value);

    bool setLevelStat(int number);  // false for a closed garden
    void RemoveCoins();
    int CurrenCoinCount() const { return static_cast<int>(currenCoins.size()); }
    void MakeCoin();
    int CheckProduceTime();  // how many are ripe
    void ProduceCoin(int count);
    void InstantiateCoin(int count, int beeCount);
    void StoreCounts() const;
    void BeeAdCallBack();
    void WaterCanCallBack();

    Template coinPrefeb;
    Ref<Node> garden;  // of the coins
    FIELDS(coinPrefeb, garden)

    GardenLevelData level;
    bool Inited = false;
    bool delayProduce = false;             // new coins grow out of their flowers; kept ones are just there
    float checkCD = 1;                     // seconds to the next look at the clock
    std::vector<int> allCoinIndexes;       // free places
    std::map<int, Ref<Coin>> currenCoins;  // by place, until they have landed in the purse
};
