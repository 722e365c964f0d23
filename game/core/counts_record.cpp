/*
 * Carries a player's counts and level lists between the account record and this device's
 * preferences. Three tables pair a member of UserInfo with a preference key, so that Apply
 * (account to device) and Gather (device to account) walk the same pairs in opposite directions.
 * Clear finds the former player's levels through the stored RewardLevel list, so it has to run
 * before Apply overwrites that list.
 */
#include "game/core/counts_record.h"

#include <algorithm>

#include "engine/files/preferences.h"
#include "game/core/currency_mgr.h"
#include "game/core/game_data_manager.h"
#include "game/core/joined.h"
#include "game/core/scene_path.h"
#include "game/core/user_info.h"

namespace CountsRecord {

// Fields that are the same in the account and among the preferences.
static constexpr struct {
    // A pointer to a member: record.*field reaches it in whichever record is at hand, so one loop
    // serves the whole table.
    Saved<std::string> UserInfo::*field;
    const char* key;
} texts[] = {{&UserInfo::DayLevelInfo, "DailyUpdateLevel"},
             {&UserInfo::SpecialLevelInfo, "RewardLevel"},
             {&UserInfo::nationDaySign, "nationDaySign"},
             {&UserInfo::unlockAppearance, "currentUnlockAppearance"},
             {&UserInfo::useAppearance, "currentUseAppearance"},
             {&UserInfo::ChrismasGeted, "ChrismasGeted"}};

static constexpr struct {
    Saved<int> UserInfo::*field;
    const char* key;
} numbers[] = {{&UserInfo::star, "allStar"},
               {&UserInfo::Magnifier, "TotalSeekPropertyNum"},
               {&UserInfo::Scan, "ScanNum"},
               {&UserInfo::gardenLevel, "garden_level"},
               {&UserInfo::snowmancount, "SnowManCount"},
               {&UserInfo::travelMissionID, "travelMissionID"}};

static constexpr struct {
    Saved<int> UserInfo::*field;
    const char* key;
    // The device's own count, which Gather compares with the account's; Gather passes false for
    // isLogin.
    int (*local)(bool isLogin);
} levelCounts[] = {{&UserInfo::game1Count, "game1PlayedLevel", GameDataManager::getGame1FinishCount},
                   {&UserInfo::game2Count, "game2PlayedLevel", GameDataManager::getGame2FinishCount},
                   {&UserInfo::game3Count, "game3PlayedLevel", GameDataManager::getGame3FinishCount},
                   {&UserInfo::game4Count, "game4PlayedLevel", GameDataManager::getGame4FinishCount},
                   {&UserInfo::game9Count, "game9PlayedLevel", GameDataManager::getGame9FinishCount},
                   {&UserInfo::AcquireCount, "addedLevel", GameDataManager::addedLevel}};

void Clear() {
    // Each level in the list has an unlock preference of its own, and the list is the only place
    // here that names them.
    for (const std::string& level : Joined::Entries(Preferences::GetString("RewardLevel"), '|'))
        Preferences::Delete("Template" + level + "HasUnLocked");
    // Coins that the former player won since the last upload.
    GameDataManager::setAddTempAddedCoin();
}

// The account wins without a comparison: a preference is overwritten even when it was higher.
void Apply(const UserInfo& record) {
    for (const auto& text : texts) Preferences::SetString(text.key, (record.*text.field).Get());
    for (const auto& number : numbers) Preferences::SetInt(number.key, record.*number.field);
    for (const auto& count : levelCounts) Preferences::SetInt(count.key, record.*count.field);

    // These fields are set besides the preferences of the same values, and need a ScenePath that
    // exists already.
    ScenePath& board = *ScenePath::Instance;
    board.allStarCount = record.star;
    board.acquireLevelCount = record.AcquireCount;
    board.DailyUpdateLevel = record.DayLevelInfo;
    board.SpecialLevelInfo = record.SpecialLevelInfo;
    GameDataManager::setCoin(record.coin);
    CurrencyMgr::SetCoupon(record.coupon);
}

void Gather(UserInfo& record) {
    // A key that was never stored leaves the account's value alone, while a stored empty text
    // replaces it.
    for (const auto& text : texts)
        if (Preferences::Has(text.key)) record.*text.field = Preferences::GetString(text.key);
    // The device's number replaces the account's even when it is smaller: 40 stars in the account
    // and 35 stored here give 35.
    for (const auto& number : numbers)
        if (Preferences::Has(number.key)) record.*number.field = Preferences::GetInt(number.key);
    // Comes after the loop, so that a 0 from either side turns into -1.
    if (record.travelMissionID == 0) record.travelMissionID = -1;
    // Lists can be shorter than the account's history when some of its levels aren't on this device.
    for (const auto& count : levelCounts)
        record.*count.field = std::max((record.*count.field).Get(), count.local(false));

    record.TempLevelInfo = "";
    record.coin = GameDataManager::getCoin(record.coin);
    // The higher count wins on both sides: 5 in the account and 8 on the device leave 8 in both.
    // The record is filled from CurrencyMgr afterwards, so it holds what was really kept.
    CurrencyMgr::SetCoupon(std::max(record.coupon.Get(), CurrencyMgr::getCoupon()));
    record.coupon = CurrencyMgr::getCoupon();
}

}  // namespace CountsRecord
