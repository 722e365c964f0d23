/*
 * Keeps the state of the trips in the device's preferences, one key for each value, and copies
 * most of it into the account's texts. Getters read the preferences alone. A setter that goes
 * through a Share stores its value, has the whole account text composed anew if the player is
 * logged in, and then saves. A few setters bypass the shares, and their values stay on the device
 * unless something else carries them over.
 */
#include "game/characters/travel/travel_store.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/dates.h"

using Preferences::GetInt, Preferences::GetString;

// Snacks and postcards share these keys, so their ids must not overlap: snacks run from 1 to 8,
// postcards from 11 to 14.
static std::string ItemKey(int itemID) { return Format("travelItem{}", itemID); }
static std::string ItemUnlockKey(int itemID) { return Format("travelItemUnlock{}", itemID); }
static std::string GamePassKey(int chapter) { return Format("travelGamePass{}", chapter); }
static std::string AllGetKey(int chapter) { return Format("travelGameAllGet{}", chapter); }
// Saved values are found by these exact texts, odd spellings included. A changed text would leave
// the player's old value unread.
static constexpr const char *coinKey = "curCoin", *foodKey = "curFoodID", *postcardKey = "curPostcardID",
                            *cacheCoinKey = "cacheCoin", *firstTravelKey = "travelUITutor",
                            *leaveRoleKey = "travelLeavelRole", *startTimeKey = "travelStartTime",
                            *lastTripKey = "travelDeparture", *totalTimeKey = "travelTotalTime",
                            *previewKey = "travelingReward";

namespace {

// One of the account's texts, and the keys that go into it.
struct Share {
    UserInfo::Text UserInfo::* field;
    // Takes no argument, so it can't be handed the new value. That is why Set writes the
    // preference before Save asks for the text.
    std::string (*text)();

    void Set(std::string_view key, int value) const {
        Preferences::SetInt(key, value);
        Save();
    }
    void Set(std::string_view key, const std::string& value) const {
        Preferences::SetString(key, value);
        Save();
    }
    void Save() const {
        // The account record is touched only during a login; the preferences are saved either way.
        if (LoginState::isLogin) (*UserInfoMgr::Instance->userInfo).*field = text();
        Preferences::Save();
    }
};

// Each setter has to use the share whose text holds its key. Through another one the preference
// would still change, but the account's text for it would not be composed again.
constexpr Share packed{&UserInfo::curItem, TravelStore::GetCurItem},
    snacks{&UserInfo::foodLockState, TravelStore::GetTravelFoodLockState},
    postcards{&UserInfo::postcardLockState, TravelStore::GetTravelPostcardLockState},
    chapters{&UserInfo::gameLockState, TravelStore::GetTravelGameLockState},
    times{&UserInfo::travelTime, TravelStore::GetTravelTime},
    travellers{&UserInfo::travelrole, TravelStore::GetTravelRole},
    reward{&UserInfo::travelRewardState, TravelStore::GetTravelRewardState};

// Any id above 9 counts as a postcard: 8 goes to the snacks, 11 to the postcards.
const Share& StockOf(int itemID) { return itemID > 9 ? postcards : snacks; }

}  // namespace

// ---- snacks and postcards

int TravelStore::GetTravelItemNum(int itemID) { return GetInt(ItemKey(itemID)); }
void TravelStore::SetTravelItemNum(int itemID, int num) { StockOf(itemID).Set(ItemKey(itemID), num); }
int TravelStore::GetItemUnlockState(int itemID) { return GetInt(ItemUnlockKey(itemID)); }
void TravelStore::SetItemUnlockState(int itemID, int state) {
    StockOf(itemID).Set(ItemUnlockKey(itemID), state);
}

// Adds to what is there, so 2 owned and 3 more make 5, and marks the item as found.
// ConsumeTravelItem leaves that mark alone, so an item that has run out still counts as found.
void TravelStore::AddTravelItem(int itemID, int num) {
    SetTravelItemNum(itemID, GetTravelItemNum(itemID) + num);
    SetItemUnlockState(itemID, 1);
}

void TravelStore::ConsumeTravelItem(int itemID, int num) {
    // Takes no more than there is: 1 owned less 2 leaves 0. With nothing owned, nothing is
    // written.
    if (const int owned = GetTravelItemNum(itemID); owned > 0)
        SetTravelItemNum(itemID, std::max(owned - num, 0));
}

void TravelStore::GenerateTravelItem(int itemID) {
    SetTravelItemNum(itemID, 0);
    SetItemUnlockState(itemID, 0);
}

// ---- what is packed

int TravelStore::GetCurentCoin() { return GetInt(coinKey); }
// TravelManager holds a curCoin of its own that this doesn't touch, which is why GetTravelReward
// sets both together.
void TravelStore::SetCurentCoin(int coins) { packed.Set(coinKey, coins); }
int TravelStore::GetCurentFoodID() { return GetInt(foodKey); }
void TravelStore::SetCurentFoodID(int itemID) { packed.Set(foodKey, itemID); }
int TravelStore::GetCurentPostCardID() { return GetInt(postcardKey); }
void TravelStore::SetCurentPostCardID(int itemID) { packed.Set(postcardKey, itemID); }
int TravelStore::GetCacheCoin() { return GetInt(cacheCoinKey); }
void TravelStore::SetCacheCoin(int coins) { packed.Set(cacheCoinKey, coins); }

int TravelStore::GetFirstTravelState() {
    const int state = GetInt(firstTravelKey);
    // A 0 reads as the first trip still to come, so callers don't meet a third state.
    return state == 0 ? firstTripToCome : state;
}
void TravelStore::SetFirstTravelState(int state) { packed.Set(firstTravelKey, state); }

// ---- the trip

int TravelStore::GetTravelStartRole() { return GetInt(PrefsKey::TravelRole); }
void TravelStore::SetTravelStartRole(int roleID) { travellers.Set(PrefsKey::TravelRole, roleID); }
std::string TravelStore::GetTravelLeaveRole() { return GetString(leaveRoleKey); }
void TravelStore::SetTravelLeaveRole(const std::string& roles) { travellers.Set(leaveRoleKey, roles); }

std::string TravelStore::GetTravelStartTime() { return GetString(startTimeKey); }
void TravelStore::SetTravelStartTime(const std::string& time) {
    // An empty time clears the start but leaves the last trip as it was. SetLastTrip doesn't save
    // by itself; the save at the end of times.Set follows it.
    if (!time.empty()) SetLastTrip(time);
    times.Set(startTimeKey, time);
}
std::string TravelStore::GetLastTrip() { return GetString(lastTripKey); }
void TravelStore::SetLastTrip(const std::string& time) { Preferences::SetString(lastTripKey, time); }
int TravelStore::GetTravelTotalTime() { return GetInt(totalTimeKey); }
void TravelStore::SetTravelTotalTime(int seconds) { times.Set(totalTimeKey, seconds); }

std::string TravelStore::LongAgo() {
    constexpr int threeHours = 3 * 3600;
    // At 15:00 this gives 12:00. It is worked out afresh at each call, so it moves along with the
    // clock.
    return Dates::ToText(Dates::AddSeconds(Clock::Now(), -threeHours));
}

std::string TravelStore::GetTravelMissionEndTime() {
    // Without a stored end the answer is three hours ago, not an empty text that callers would
    // have to check for.
    return GetString(PrefsKey::TravelMissionEndTime, LongAgo());
}

void TravelStore::SetTravelMissionEndTime(const std::string& time) {
    // This is the clock from which UITravelingBackpack counts its offers. It is written first so
    // that the save in times.Set comes after both.
    Preferences::SetString(PrefsKey::TravelingMissionRequestTime, time);
    times.Set(PrefsKey::TravelMissionEndTime, time);
}

int TravelStore::GetTravelRewardReceiveState() { return GetInt(PrefsKey::TravelRewardReceive); }
void TravelStore::SetTravelRewardReceiveState(int state) { reward.Set(PrefsKey::TravelRewardReceive, state); }
int TravelStore::GetTravelBackpackRewardState() { return GetInt(PrefsKey::TravelingBackpackRewardState); }
void TravelStore::SetTravelBackpackRewardState(int state) {
    reward.Set(PrefsKey::TravelingBackpackRewardState, state);
}

// The backpack asks this before it looks at a waiting reward, so a flag left at 1 hides the reward
// state.
bool TravelStore::IsTripRunning() { return GetInt(PrefsKey::TravelingBackpackMissionState) == 1; }
void TravelStore::SetTripRunning(bool running) {
    Preferences::SetInt(PrefsKey::TravelingBackpackMissionState, running ? 1 : 0);
    Preferences::Save();
}
int TravelStore::getTravelingPanelReward() { return GetInt(previewKey); }
void TravelStore::setTravelingPanelReward(int index) { Preferences::SetInt(previewKey, index); }

// ---- travel chapters

int TravelStore::GetTravelUnlockGamepass(int gameChapter) { return GetInt(GamePassKey(gameChapter)); }
// Takes the new count itself, not a step: UnlockTravelGamepass passes opened + 1.
void TravelStore::SetTravelUnlockGamepass(int gameChapter, int num) {
    chapters.Set(GamePassKey(gameChapter), num);
}
int TravelStore::GetTravelGameAllGetState(int gameChapter) { return GetInt(AllGetKey(gameChapter)); }
void TravelStore::SetTravelGameAllGetState(int gameChapter, int num) {
    chapters.Set(AllGetKey(gameChapter), num);
}

void TravelStore::InitUnlockGamepass() {
    // The marks for announced chapters stay as they are; UnlockTravelGamepass puts a chapter's
    // mark back to 0 when it opens a level.
    for (int chapter = 1; chapter <= chapterCount; chapter++) SetTravelUnlockGamepass(chapter, 0);
}
