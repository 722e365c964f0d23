#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "game/characters/rewards/reward_bundle.h"
#include "game/core/tools/json.h"

class Mission;
struct TravelRewardInfo;

// The one place where rewards become the player's goods. They are credited at once; the rewards panel only
// shows them.
class RewardManager : public Component {
public:
    static inline Ref<RewardManager> Instance;
    static RewardManager& Get();  // made when first needed; lives as long as the app

    std::vector<RewardItemData> rewardDropBag;  // the reward table; its rows count from 1
    bool isTravelReward = false;                // the new-level pop-up tells of a trip
    OrderedCounts curRoleFavorable;             // friend: favour that is given, and not yet celebrated
    int missionFavorable = 0;                   // of the last mission

    void GetReward(const Mission& mission);
    void GetTravelReward(const TravelRewardInfo& info);
    void GiveReward(const RewardBundle& bundle);
    void GiveReward(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID, int favorability,
                    int missionStar);
    void GiveTravelReward(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID,
                          int favorability);

    // The player has seen the rewards: now the friends' favour levels rise, and a trip's guide ends.
    void ContinueReceived();
    static constexpr const char* untoldFavour = "favour";  // owed until then
    static void TellOfFavour(const Json& friends);
    void FinishTrip();

private:
    void OnCreate() override;
    std::vector<RewardItem> Draw(const std::vector<int>& rewardIDs) const;
    bool Present(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID, int favorability,
                 int missionStar);

    int untold = 0;  // the debt
};
