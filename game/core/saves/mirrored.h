/*
 * Ties fields of UserInfo to the preferences that hold the same values, one constant for each
 * pair. CountsRecord builds its tables from the counts and level lists here, so a changed pair
 * changes what a login applies and gathers. The key is the name under which the value lies on the
 * device: with another key, what was stored before is no longer found. The value's type is mostly
 * deduced from the member pointer.
 */
#pragma once
#include "game/core/saves/count_keys.h"
#include "game/core/saves/mirrored_field.h"
#include "game/core/saves/prefs_key.h"

// The values that the account record mirrors as they are. Whoever changes one sets it here, and so in both
// places; `UserInfo` says how two phones join it.
namespace Mirrored {

// ---- counts
inline constexpr MirroredField stars{&UserInfo::star, CountKey::stars};
// CountsRecord moves coins through GameDataManager's getCoin and setCoin, not through this pair.
inline constexpr MirroredField coins{&UserInfo::coin, CountKey::coins};
// CountsRecord gathers coupons through this pair but applies them through CurrencyMgr::SetCoupon.
inline constexpr MirroredField coupons{&UserInfo::coupon, PrefsKey::couponKey};
inline constexpr MirroredField hints{&UserInfo::Magnifier, PrefsKey::totalSeekPropertyNumKey};
inline constexpr MirroredField scans{&UserInfo::Scan, CountKey::scans, true};
// When these five and addedLevels are gathered, the stored value is only one side: the larger of
// it and GameDataManager's count goes into the record.
inline constexpr MirroredField game1Finished{&UserInfo::game1Count, CountKey::game1Finished};
inline constexpr MirroredField game2Finished{&UserInfo::game2Count, CountKey::game2Finished};
inline constexpr MirroredField game3Finished{&UserInfo::game3Count, CountKey::game3Finished};
inline constexpr MirroredField game4Finished{&UserInfo::game4Count, CountKey::game4Finished};
inline constexpr MirroredField game9Finished{&UserInfo::game9Count, CountKey::game9Finished};
inline constexpr MirroredField addedLevels{&UserInfo::AcquireCount, CountKey::addedLevels};
// These two hold text, lists like a|b, and stand in CountsRecord's table of lists instead of the
// one of numbers.
inline constexpr MirroredField dailyLevels{&UserInfo::DayLevelInfo, CountKey::dailyLevels};
inline constexpr MirroredField rewardLevels{&UserInfo::SpecialLevelInfo, CountKey::rewardLevels};

// ---- the house and its friends
inline constexpr MirroredField gardenLevel{&UserInfo::gardenLevel, CountKey::gardenLevel};
inline constexpr MirroredField ownedThemes{&UserInfo::unlockAppearance, PrefsKey::CurrentUnlockAppearance};
inline constexpr MirroredField themesInUse{&UserInfo::useAppearance, PrefsKey::CurrentUseAppearance};
// An array can't have its element type deduced, so <int> is written out. The index is one less
// than the number in the key: mainMissions[0] is "1MainMission".
inline constexpr MirroredField<int> mainMissions[] = {{&UserInfo::mainMissionRole1, "1MainMission", true},
                                                      {&UserInfo::mainMissionRole2, "2MainMission", true},
                                                      {&UserInfo::mainMissionRole3, "3MainMission", true}};
inline constexpr MirroredField travelMission{&UserInfo::travelMissionID, PrefsKey::TravelMissionID};

// ---- festivals
inline constexpr MirroredField signedDays{&UserInfo::nationDaySign, PrefsKey::nationDaySign};
inline constexpr MirroredField presents{&UserInfo::ChrismasGeted, PrefsKey::ChrismasGeted, true};
inline constexpr MirroredField snowmen{&UserInfo::snowmancount, CountKey::snowmen, true};

}  // namespace Mirrored
