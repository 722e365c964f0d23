/*
 * Keeps a drawn prize as a written note until its show is over. Promise writes the bundle down;
 * Pay settles that note and hands it to Give, which reads the bundle back for the reward manager.
 */
#include "game/events/festival/owed_prize.h"

#include "game/characters/rewards/reward_manager.h"
#include "game/core/saves/owed.h"

namespace OwedPrize {

// The number of the latest note, in memory only; it is 0 until the first promise of a run.
static int promised = 0;

// Read looks for the same keys, so the two must change together, and debts already written still
// carry the old ones.
static Json Written(const RewardBundle& prize) {
    Json items = Json::array();
    for (const auto& [code, count] : prize.rewards) items.push_back({{"code", code}, {"count", count}});
    return {{"items", items},
            {"furniture", prize.decorateAry},
            {"outfits", prize.armoireAry},
            {"themes", prize.appearanceAry},
            {"blessing", prize.blessing},
            {"lottery", prize.isSlot},
            {"christmas", prize.isChrismas}};
}

static RewardBundle Read(const Json& written) {
    const auto names = [&](const char* list) {
        return JsonTo(ListIn(written, list), std::vector<std::string>());
    };
    RewardBundle prize{.decorateAry = names("furniture"),
                       .armoireAry = names("outfits"),
                       .appearanceAry = names("themes"),
                       .blessing = TextIn(written, "blessing"),
                       .isSlot = FlagIn(written, "lottery"),
                       .isChrismas = FlagIn(written, "christmas")};
    for (const Json& item : ListIn(written, "items"))
        prize.rewards[IntIn(item, "code")] = IntIn(item, "count");
    return prize;
}

void Promise(const RewardBundle& prize) {
    // Only one number is remembered, so Pay could no longer reach an older prize once it is
    // overwritten.
    Pay();
    promised = Owed::Note(debt, Written(prize));
}

void Pay() {
    if (const auto prize = Owed::Settle(promised)) Give(*prize);
}

void Give(const Json& prize) { RewardManager::Get().GiveReward(Read(prize)); }

}  // namespace OwedPrize
