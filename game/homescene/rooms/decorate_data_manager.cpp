/*
 * Reads and records which pieces are furnished, which styles are unlocked and which style is in
 * use. Reads choose between account and device through AccountCounts. Setters that take an
 * unlockItemInfo build the key themselves, while those that take a string expect a finished key
 * and write to the device alone.
 */
#include "game/homescene/rooms/decorate_data_manager.h"

#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/furniture_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/joined.h"
#include "game/homescene/rooms/unlock_item_info.h"

namespace DecorateDataManager {

using GameDataManager::SetIntToPrefs;

static UserInfo& Account() { return *UserInfoMgr::Instance->userInfo; }
// A player who is logged in but plays on local progress is answered from the device.
static bool AccountCounts() { return LoginState::isLogin && !LoginState::isUseLocal; }

static int IsSet(const std::string& key, const UserInfo::Text& accountList) {
    // On the account a key counts as set by standing in a comma-separated list; on the device it
    // has a number of its own.
    return AccountCounts() ? Joined::Has(accountList.Get(), key, ',') : Preferences::GetInt(key);
}

int getItemUnlock(const unlockItemInfo& info) { return getItemUnlock(info.Place()); }

int getItemUnlock(const std::string& saveString) {
    return IsSet(FurnitureKey::Furnished(saveString), Account().unlockDecName);
}

int getItemSkinUnlock(const unlockItemInfo& info) {
    return IsSet(FurnitureKey::Unlocked(info.roomName, info.name), Account().unlockDecSkinName);
}

std::string getCurrentSkin(const unlockItemInfo& info) { return getCurrentSkin(info.Place()); }

std::string getCurrentSkin(const std::string& saveString) {
    const std::string key = FurnitureKey::StyleInUse(saveString);
    // The account keeps the styles in use as one JSON text, looked up by the same key that the
    // device uses.
    return AccountCounts() ? TextIn(ParseJson(Account().currentUseDecName.Get()), key)
                           : Preferences::GetString(key);
}

void setItemUnlock(const unlockItemInfo& info) {
    const std::string key = FurnitureKey::Furnished(info.Place()), list = Account().unlockDecName;
    // With the list "a,b" the key "c" gives "a,b,c"; an empty list becomes "c" without a leading
    // comma. A key already there is not added twice.
    if (!Joined::Has(list, key, ',')) Account().unlockDecName = list.empty() ? key : list + "," + key;
    // The string overload, which writes the device's copy.
    setItemUnlock(key);
}

void setItemSkinUnlock(const unlockItemInfo& info) {
    DecorationRecord::UpdateUnlockDecSkin(info.roomName, info.name);
    Preferences::Save();
}

void setCurrentSkin(const unlockItemInfo& info) {
    DecorationRecord::SetCurrentDecDicInfo(FurnitureKey::StyleInUse(info.Place()), info.name);
    Preferences::Save();
}

bool FurnishIfBare(const unlockItemInfo& info) {
    // The test is for the piece, not the style, so a piece furnished in another style keeps it.
    if (getItemUnlock(info)) return false;
    setItemUnlock(info);
    setCurrentSkin(info);
    return true;
}

void setItemUnlock(const std::string& key) { SetIntToPrefs(key, 1); }
void setItemSkinUnlock(const std::string& key) { SetIntToPrefs(key, 1); }

void setCurrentSkin(const std::string& key, const std::string& value) {
    Preferences::SetString(key, value);
    Preferences::Save();
}

// A locked style is not new. Whether it was seen is kept on the device, even while the account
// answers the rest.
bool IsNew(const unlockItemInfo& info) { return getItemSkinUnlock(info) && !WasSeen(info); }
bool WasSeen(const unlockItemInfo& info) {
    return Preferences::GetInt(FurnitureKey::Seen(info.roomName, info.name)) != 0;
}
void SetSeen(const unlockItemInfo& info) { SetIntToPrefs(FurnitureKey::Seen(info.roomName, info.name), 1); }

}  // namespace DecorateDataManager
