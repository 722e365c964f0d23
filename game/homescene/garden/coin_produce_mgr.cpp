/*
 * Turns elapsed time into coins, looking about once a second, and keeps in the preferences how
 * many lie in the garden. Nothing grows by itself until Init has found a row for the garden's
 * level. MakeCoin asks CheckProduceTime how many are due, and InstantiateCoin draws a place for
 * each. A place is either free in allCoinIndexes or a key of currenCoins, and it returns to the
 * free ones when CoinCollectFinish hears that its coin has landed.
 */
#include "game/homescene/garden/coin_produce_mgr.h"

#include <algorithm>
#include <numeric>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/chance.h"
#include "game/homescene/garden/coin.h"
#include "game/homescene/garden/garden_keys.h"
#include "game/homescene/garden/garden_layout.h"
#include "game/homescene/garden/garden_times.h"

static constexpr float kCheckSeconds = 1;

void CoinProduceMgr::OnCreate() {
    // A second instance must not subscribe, or each landed coin would be credited twice.
    if (instance) return;
    instance = this;
    CoinAddCallBack.Add(this, &CoinProduceMgr::Credit);
    GameEvents::AccountReplaced.Add(this, &CoinProduceMgr::OnAccountReplaced);
}

void CoinProduceMgr::OnDestroy() {
    CoinAddCallBack.Remove(this, &CoinProduceMgr::Credit);
    GameEvents::AccountReplaced.Remove(this, &CoinProduceMgr::OnAccountReplaced);
}

void CoinProduceMgr::Init() {
    Log::Write("INIT GARDEN");
    // Old coins go before the list of places is refilled, or a place could be free and taken at
    // once.
    RemoveCoins();
    Inited = setLevelStat(GameDataManager::getGardenLevel());
    if (!Inited) return;
    allCoinIndexes.resize(CoinDataManager::coinDatas.size());
    // Numbers the places from 1: three rows in the table give 1, 2 and 3.
    std::iota(allCoinIndexes.begin(), allCoinIndexes.end(), 1);
    // Kept coins are laid out with this off; MakeCoin below turns it on again for those that
    // became due in the meantime.
    delayProduce = false;
    InstantiateCoin(Preferences::GetInt(GardenKey::coinCount), Preferences::GetInt(GardenKey::beeCoinCount));
    MakeCoin();
}

// For an unknown number the former level values stay in force.
bool CoinProduceMgr::setLevelStat(int number) {
    const GardenLevelData* row = GardenLevelDataManager::getGardenLevelData(number);
    if (row) level = *row;
    return row != nullptr;
}

void CoinProduceMgr::LevelUp(int number) {
    AudioManager::PlayGardenLvUpSound();
    setLevelStat(number);
}

// Leaves the stored counts alone, because Init reads them right after this call.
void CoinProduceMgr::RemoveCoins() {
    for (const auto& [place, coin] : std::exchange(currenCoins, {}))
        if (coin) coin->node->Destroy();
}

// ---- growing

void CoinProduceMgr::OnFrame() {
    if (!Inited) return;
    checkCD -= Clock::FrameTime();
    if (checkCD <= 0) MakeCoin();
}

void CoinProduceMgr::MakeCoin() {
    checkCD = kCheckSeconds;
    if (const int ripe = CheckProduceTime(); ripe > 0) {
        Log::Write(Format("currenProduceCount {}", ripe));
        ProduceCoin(ripe);
    }
}

// What is left of an interval counts towards the next coin; in a full garden the time stands at now.
int CoinProduceMgr::CheckProduceTime() {
    // Clamped, since more coins than the limit can lie there and the room would then be negative.
    const int room = std::max(0, level.produceCoinLimit - CurrenCoinCount());
    // Whole intervals only. With an interval of 60 and 200 seconds gone, 3 are due; given room for
    // 5, the stamp moves on by 180 and the other 20 seconds still count. With room for 2, the
    // result is 2 and the stamp becomes now.
    const int64_t ripe = GardenTimes::SecondsSince(GardenKey::produceLastTime) / level.produceInternal;
    if (ripe >= room) {
        GardenTimes::SetToNow(GardenKey::produceLastTime);
        return room;
    }
    if (ripe > 0) GardenTimes::Advance(GardenKey::produceLastTime, ripe * level.produceInternal);
    return static_cast<int>(ripe);
}

void CoinProduceMgr::ProduceCoin(int count) {
    delayProduce = true;
    // Each batch counts its delays from zero, not from where the last one stopped.
    ProduceDelay = 0;
    InstantiateCoin(count, 0);
}

void CoinProduceMgr::InstantiateCoin(int count, int beeCount) {
    if (count > std::ssize(allCoinIndexes)) Log::Error("the garden has too few places for its coins");
    // A count of zero or less makes no coin, and a count beyond the free places makes as many as
    // there are places.
    for (int made = 0; made < count && !allCoinIndexes.empty(); made++) {
        const int place = TakeAny(allCoinIndexes);
        const Ref<Coin> coin = currenCoins[place] = coinPrefeb.Make(garden)->Get<Coin>();
        // The first beeCount coins are the rich ones: of 5 coins with a beeCount of 2, those made
        // at 0 and 1.
        coin->Init(delayProduce, level.produceValue, place, made < beeCount);
    }
    StoreCounts();
}

static bool IsBeeCoin(const std::pair<const int, Ref<Coin>>& entry) {
    return entry.second && entry.second->IsBeeCoin();
}

void CoinProduceMgr::StoreCounts() const {
    Preferences::SetInt(GardenKey::coinCount, CurrenCoinCount());
    Preferences::SetInt(GardenKey::beeCoinCount,
                        static_cast<int>(std::ranges::count_if(currenCoins, IsBeeCoin)));
    Preferences::Save();
}

// False for an empty garden as well, since all_of holds when there is nothing to test.
bool CoinProduceMgr::CheckCurrentValueState() const { return !std::ranges::all_of(currenCoins, IsBeeCoin); }

bool CoinProduceMgr::IsGrowing() const {
    return std::ranges::any_of(currenCoins,
                               [](const auto& entry) { return entry.second && !entry.second->IsRipe(); });
}

bool CoinProduceMgr::CheckCurrentValueStateForKettle() const {
    Log::Write(Format("CurrenCoinCount {} ProduceLimit {}", CurrenCoinCount(), level.produceCoinLimit));
    return CurrenCoinCount() >= level.produceCoinLimit;
}

// ---- collecting

void CoinProduceMgr::CoinCollectFinish(int index, int value) {
    // A place reported a second time is no longer in the map, so its coin is neither credited
    // again nor its place freed twice.
    if (currenCoins.erase(index) == 0) return;
    allCoinIndexes.push_back(index);
    StoreCounts();
    CoinAddCallBack.Raise(value);
}

void CoinProduceMgr::Credit(int value) { CurrencyMgr::AddCoin(value); }

// ---- the bee and the can

void CoinProduceMgr::AdRewardCallBack(RewardType type) {
    if (type == RewardType::Bee) BeeAdCallBack();
    if (type == RewardType::WaterCan) WaterCanCallBack();
}

// Works on the preferences alone and needs no instance; Init later lays out what is written here.
// The bee turns the whole kept number into bee coins. The can fills up to the limit but never
// takes coins away: with a limit of 8, 3 become 8 and 10 stay 10. Without a row for the level the
// can changes nothing.
void CoinProduceMgr::RewardUnseen(RewardType type) {
    const int coins = Preferences::GetInt(GardenKey::coinCount);
    const GardenLevelData* const row =
        GardenLevelDataManager::getGardenLevelData(GameDataManager::getGardenLevel());
    if (type == RewardType::Bee)
        Preferences::SetInt(GardenKey::beeCoinCount, coins);
    else if (row)
        Preferences::SetInt(GardenKey::coinCount, std::max(coins, row->produceCoinLimit));
}

void CoinProduceMgr::BeeAdCallBack() {
    AudioManager::PlayUseBeeSound();
    for (const auto& [place, coin] : currenCoins) coin->BeeCoin();
    StoreCounts();
}

// A garden at or over its limit gives zero or a negative count here, which makes no coins.
void CoinProduceMgr::WaterCanCallBack() { ProduceCoin(level.produceCoinLimit - CurrenCoinCount()); }

// ---- another account

void CoinProduceMgr::OnAccountReplaced() {
    RemoveCoins();
    // Stops OnFrame until the next Init, so that no coins grow by the old account's level and
    // overwrite the stored counts.
    Inited = false;
}
