/*
 * Carries the shared counts between the account record and the device: Apply writes a record into
 * the preferences and onto the current ScenePath board, Gather fills a record from the device.
 * Three tables name the mirrored fields, so that a loop can treat those of one kind alike. Coins
 * and coupons are handled one by one, as they go through their managers. Apply needs
 * ScenePath::Instance to exist.
 */
#include "game/core/saves/counts_record.h"

#include <algorithm>

#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/mirrored.h"

namespace CountsRecord {

// Props as they are stored, not the number that is shown while they are free.
static constexpr MirroredField<int> numbers[] = {Mirrored::stars, Mirrored::hints, Mirrored::scans};

// Each row ties together the mirrored field, the function that reads the device's list and the
// board's member. Member pointers need no board yet, so the table can be constexpr.
static constexpr struct {
    MirroredField<std::string> stored;
    std::string (*local)();
    std::string ScenePath::* onBoard;
} levelLists[] = {{Mirrored::dailyLevels, GameDataManager::getDailyLevel, &ScenePath::DailyUpdateLevel},
                  {Mirrored::rewardLevels, GameDataManager::getRewardLevel, &ScenePath::SpecialLevelInfo}};

// The same for numbers. A new game mode needs a row here to be both applied and gathered.
static constexpr struct {
    MirroredField<int> stored;
    int (*local)(bool isLogin);
    int ScenePath::* onBoard;
} levelCounts[] = {
    {Mirrored::game1Finished, GameDataManager::getGame1FinishCount, &ScenePath::game1FinishCount},
    {Mirrored::game2Finished, GameDataManager::getGame2FinishCount, &ScenePath::game2FinishCount},
    {Mirrored::game3Finished, GameDataManager::getGame3FinishCount, &ScenePath::game3FinishCount},
    {Mirrored::game4Finished, GameDataManager::getGame4FinishCount, &ScenePath::game4FinishCount},
    {Mirrored::game9Finished, GameDataManager::getGame9FinishCount, &ScenePath::game9FinishCount},
    {Mirrored::addedLevels, GameDataManager::addedLevel, &ScenePath::acquireLevelCount}};

void Apply(const UserInfo& record) {
    ScenePath& board = *ScenePath::Instance;
    const auto apply = [&](const auto& value) {
        value.stored.Apply(record);
        // Read back after storing, so the board shows what the preference now holds.
        board.*value.onBoard = value.stored.Stored();
    };
    for (const auto& number : numbers) number.Apply(record);
    for (const auto& list : levelLists) apply(list);
    for (const auto& count : levelCounts) apply(count);
    board.allStarCount = record.star;
    GameDataManager::setCoin(record.coin);
    CurrencyMgr::SetCoupon(record.coupon);
}

// The record must already hold the account's values: an empty local list leaves its field as it
// is, and getCoin is handed the account's coins.
void Gather(UserInfo& record) {
    for (const auto& number : numbers) number.Gather(record);
    // Players from before these lists have their levels all the same.
    for (const auto& list : levelLists)
        if (const std::string names = list.local(); !names.empty()) record.*list.stored.field = names;
    // The larger of the game's own count and the stored one: 12 and 15 give 15. The record's
    // former count takes no part in this comparison.
    for (const auto& count : levelCounts)
        record.*count.stored.field = std::max(count.local(false), count.stored.Stored());
    record.TempLevelInfo = "";
    record.coin = GameDataManager::getCoin(record.coin);
    Mirrored::coupons.Gather(record);
}

}  // namespace CountsRecord
