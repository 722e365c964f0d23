/*
 * Keeps the player's wardrobe records in the preferences: which items are unlocked, which have
 * been seen and what a role wears. An unlock is held twice, as a flag of its own and as an entry
 * in one comma-joined list, and the list is copied to the account during a login. Depending on the
 * login state, a read asks either the flag or the account, so a new unlock has to reach both.
 */
#include "game/characters/outfits/armoire_data_manager.h"

#include "engine/files/preferences.h"
#include "game/characters/outfits/armoire_item_info.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/joined.h"

namespace ArmoireDataManager {

using DecorationRecord::unlockedOutfits;

static UserInfo& Account() { return *UserInfoMgr::Instance->userInfo; }
static std::string SeenKey(const std::string& what) { return what + "isNew"; }
static std::string WornKey(const std::string& roleName, const std::string& position) {
    return "id" + roleName + position;
}

// ---- owned

std::string UnlockKey(const std::string& roleName, const std::string& name) {
    // The parts are run together without a separator: "role1" and "winter" give "itemrole1winter",
    // and the seen flag of that item is "itemrole1winterisNew".
    return "item" + roleName + name;
}
static std::string UnlockKey(const armoireItemInfo& item) { return UnlockKey(item.roleName, item.name); }

int getItemUnlock(const armoireItemInfo& item) { return getItemUnlock(item.roleName, item.name); }

int getItemUnlock(const std::string& roleName, const std::string& name) {
    const std::string key = UnlockKey(roleName, name);
    // Without a login, or while local data is in use, the device's flag answers. Otherwise the
    // account's list decides alone, whatever the flag says.
    if (!LoginState::isLogin || LoginState::isUseLocal) return Preferences::GetInt(key);
    return Joined::Has(Account().unlockArmoireDecName.Get(), key, ',');
}

std::string getAllUnlockItem() { return Preferences::GetString(unlockedOutfits); }
void setAllUnlockItem(const std::string& list) { Preferences::SetString(unlockedOutfits, list); }

static void List(const std::string& key) {
    if (!Joined::Has(getAllUnlockItem(), key, ',')) {
        std::vector<std::string> keys = Joined::Entries(getAllUnlockItem(), ',');
        keys.push_back(key);
        setAllUnlockItem(Joined::Join(keys, ','));
    }
    // Copied even when the key was already listed, so that an account also gets what was unlocked
    // before the login.
    if (LoginState::isLogin) Account().unlockArmoireDecName = getAllUnlockItem();
}

void setAllUnlockItem(const armoireItemInfo& item) { List(UnlockKey(item)); }
void setItemUnlock(const armoireItemInfo& item) { setItemUnlock(UnlockKey(item)); }

void setItemUnlock(const std::string& key) {
    List(key);
    Preferences::SetInt(key, 1);
    Preferences::Save();
}

// ---- seen

int getItemIsNew(const armoireItemInfo& item) { return Preferences::GetInt(SeenKey(UnlockKey(item))); }

void setItemIsNew(const armoireItemInfo& item) {
    // Keeps the counters right: an item adds one to its role's position and one to the position
    // overall the first time, and nothing when it is seen again.
    if (getItemIsNew(item) != 0) return;
    setPositionIsNew(item.roleName, item.position, 1);
    setPositionIsNew(item.position, 1);
    Preferences::SetInt(SeenKey(UnlockKey(item)), 1);
    Preferences::Save();
}

int getPositionIsNew(const std::string& position) { return Preferences::GetInt(SeenKey(position)); }
int getPositionIsNew(const std::string& roleName, const std::string& position) {
    return getPositionIsNew(roleName + position);
}

// Adds to the stored number: 3 with a `count` of 1 becomes 4. Saving is left to the caller.
void setPositionIsNew(const std::string& position, int count) {
    Preferences::SetInt(SeenKey(position), getPositionIsNew(position) + count);
}
void setPositionIsNew(const std::string& roleName, const std::string& position, int count) {
    setPositionIsNew(roleName + position, count);
}

// ---- worn. A login brings the account's choices to the device, so both say the same.

std::string getCurrentSkin(const std::string& roleName, const std::string& position) {
    return Preferences::GetString(WornKey(roleName, position));
}

void setCurrentSkin(const std::string& roleName, const std::string& position, const std::string& name) {
    DecorationRecord::SetCurrentArmoireDicInfo(WornKey(roleName, position), name);
    Preferences::Save();
}

void setCurrentSkin(const std::string& key, const std::string& value) { Preferences::SetString(key, value); }

}  // namespace ArmoireDataManager
