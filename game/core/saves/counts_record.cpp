#include "game/core/saves/counts_record.h"

#include <algorithm>

#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/mirrored_field.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/joined.h"

namespace CountsRecord {

// Props as they are stored, not the number that is shown while they are free.
static constexpr MirroredField<int> numbers[] = {{&UserInfo::star, CountKey::stars},
                                                 {&UserInfo::Magnifier, PrefsKey::totalSeekPropertyNumKey},
                                                 {&UserInfo::Scan, CountKey::scans}};

static constexpr struct {
    MirroredField<std::string> stored;
    std::string (*local)();
} levelLists[] = {{{&UserInfo::DayLevelInfo, CountKey::dailyLevels}, GameDataManager::getDailyLevel},
                  {{&UserInfo::SpecialLevelInfo, CountKey::rewardLevels}, GameDataManager::getRewardLevel}};

static constexpr struct {
    MirroredField<int> stored;
    int (*local)(bool isLogin);
} levelCounts[] = {{{&UserInfo::game1Count, CountKey::game1Finished}, GameDataManager::getGame1FinishCount},
                   {{&UserInfo::game2Count, CountKey::game2Finished}, GameDataManager::getGame2FinishCount},
                   {{&UserInfo::game3Count, CountKey::game3Finished}, GameDataManager::getGame3FinishCount},
                   {{&UserInfo::game4Count, CountKey::game4Finished}, GameDataManager::getGame4FinishCount},
                   {{&UserInfo::game9Count, CountKey::game9Finished}, GameDataManager::getGame9FinishCount},
                   {{&UserInfo::AcquireCount, CountKey::addedLevels}, GameDataManager::addedLevel}};

void Clear() {
    for (const std::string& level : Joined::Entries(Preferences::GetString(CountKey::rewardLevels), '|'))
        Preferences::Delete(GameDataManager::UnlockKey(level));
    // Coins that the former player won since the last upload.
    GameDataManager::setAddTempAddedCoin();
}

void Apply(const UserInfo& record) {
    for (const auto& number : numbers) number.Apply(record);
    for (const auto& list : levelLists) list.stored.Apply(record);
    for (const auto& count : levelCounts) count.stored.Apply(record);

    ScenePath& board = *ScenePath::Instance;
    board.allStarCount = record.star;
    board.acquireLevelCount = record.AcquireCount;
    board.DailyUpdateLevel = record.DayLevelInfo;
    board.SpecialLevelInfo = record.SpecialLevelInfo;
    GameDataManager::setCoin(record.coin);
    CurrencyMgr::SetCoupon(record.coupon);
}

void Gather(UserInfo& record) {
    for (const auto& number : numbers) number.Gather(record);
    for (const auto& list : levelLists) {
        // Players from before these lists have their levels all the same.
        if (const std::string names = list.local(); !names.empty())
            Preferences::SetString(list.stored.key, names);
        list.stored.Gather(record);
    }
    // Lists can be shorter than the account's history when some of its levels aren't on this device.
    for (const auto& count : levelCounts) {
        Saved<int>& field = record.*count.stored.field;
        field = std::max(field.Get(), count.local(false));
    }

    record.TempLevelInfo = "";
    record.coin = GameDataManager::getCoin(record.coin);
    CurrencyMgr::SetCoupon(std::max(record.coupon.Get(), CurrencyMgr::getCoupon()));
    record.coupon = CurrencyMgr::getCoupon();
}

}  // namespace CountsRecord
