#pragma once
#include "engine/scene/component.h"
#include "game/characters/rewards/reward_item.h"
#include "game/core/tools/json.h"

// The lottery's six prizes and its price, and the draw among them.
class SlotManager : public Component {
public:
    static inline Ref<SlotManager> Instance;
    static SlotManager& Get();  // made when first needed; lives as long as the app

    std::vector<RewardItemData> slotDropBag;  // the table; only its first row counts
    std::vector<RewardItem> slotItemList;
    int slotMoney = 0;
    int rewardIndex = 0;  // of the draw in progress, 1 to 6; 0 when it found no prize

    void Init();
    OrderedCounts GetReward();
    void OnEventFinished() { rewardIndex = 0; }

    static bool HasFreeDraw();
    static void SetFreeDraw(bool has);

private:
    void OnCreate() override;
    void CreatRewardArray();
};

namespace MyDataSourceMgr {

void LoadSlotData(const std::string& json);
std::vector<RewardItemData> ConvertSlotItemList(const Json& rows);  // those that lack a key are left out

}  // namespace MyDataSourceMgr
