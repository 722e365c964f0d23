#pragma once
#include <string>

struct armoireItemInfo;

// What the player owns, has seen and lets the friends wear. Roles are named "role1" to "role3".
namespace ArmoireDataManager {

// ---- owned: 1 or 0
std::string UnlockKey(const std::string& roleName, const std::string& name);
int getItemUnlock(const armoireItemInfo& item);
int getItemUnlock(const std::string& roleName, const std::string& name);
// Bought or given: either way it is listed, and so reaches the account.
void setItemUnlock(const armoireItemInfo& item);
void setItemUnlock(const std::string& key);

std::string getAllUnlockItem();  // unlock keys: a,b
void setAllUnlockItem(const std::string& list);
void setAllUnlockItem(const armoireItemInfo& item);  // adds it

// ---- seen: 1 once it is no longer new
int getItemIsNew(const armoireItemInfo& item);
void setItemIsNew(const armoireItemInfo& item);
// How many items were seen, of one role or of all. The setters add.
int getPositionIsNew(const std::string& roleName, const std::string& position);
int getPositionIsNew(const std::string& position);
void setPositionIsNew(const std::string& roleName, const std::string& position, int count);
void setPositionIsNew(const std::string& position, int count);

// ---- worn: the item's name, empty for none
std::string getCurrentSkin(const std::string& roleName, const std::string& position);
void setCurrentSkin(const std::string& roleName, const std::string& position, const std::string& name);
void setCurrentSkin(const std::string& key, const std::string& value);  // on the device only

}  // namespace ArmoireDataManager
