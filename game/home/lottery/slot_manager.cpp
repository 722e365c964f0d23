/*
 * Holds the lottery's table and draws a prize from it by chance. Loading fills slotDropBag first
 * and then calls Init, which takes the price and the prizes from the first row; the draw works on
 * that list and leaves the prize's number in rewardIndex. The free draw is kept apart from this,
 * as a flag in the preferences.
 */
#include "game/home/lottery/slot_manager.h"

#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/characters/rewards/reward_table.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/strict_table.h"

static constexpr size_t prizes = 6;

SlotManager& SlotManager::Get() {
    return Instance ? *Instance : *Node::Make("SlotManager")->Add<SlotManager>();
}

void SlotManager::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    if (!Preferences::Has(PrefsKey::FreeSlot)) SetFreeDraw(true);
}

bool SlotManager::HasFreeDraw() { return Preferences::GetInt(PrefsKey::FreeSlot, 1) == 1; }
void SlotManager::SetFreeDraw(bool has) { GameDataManager::SetBoolToPrefs(PrefsKey::FreeSlot, has); }

void SlotManager::Init() {
    // An empty table leaves the former price and prizes in place.
    if (slotDropBag.empty()) return;
    slotMoney = slotDropBag.front().slotMoney;
    CreatRewardArray();
}

void SlotManager::CreatRewardArray() { slotItemList = slotDropBag.front().Candidates(prizes); }

OrderedCounts SlotManager::GetReward() {
    const RewardItem* const drawn = DrawnBy(Random::Range(0.f, 100.f), slotItemList);
    // The drawn pointer points into slotItemList, so its distance from the start is the index: the
    // third prize gives 2 + 1 = 3, and 0 stays free for no prize.
    rewardIndex = drawn ? static_cast<int>(drawn - slotItemList.data()) + 1 : 0;
    return drawn ? OrderedCounts{{drawn->Code(), drawn->num}} : OrderedCounts{};
}

namespace MyDataSourceMgr {

std::vector<RewardItemData> ConvertSlotItemList(const Json& rows) {
    std::vector<RewardItemData> table;
    for (const Json& row : rows) {
        if (!StrictTable::HasKeys(row, {"slotMoney"})) continue;
        // Rows are converted one by one, so that the price of a row can be put on what was read
        // from it.
        for (RewardItemData& read : ConvertRewardItemList(Json::array({row}), prizes)) {
            read.slotMoney = StrictTable::Int(row, "slotMoney");
            table.push_back(read);
        }
    }
    return table;
}

void LoadSlotData(const std::string& json) {
    SlotManager::Get().slotDropBag = ConvertSlotItemList(StrictTable::Rows(json));
    SlotManager::Get().Init();
}

}  // namespace MyDataSourceMgr
