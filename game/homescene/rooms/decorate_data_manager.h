#pragma once
#include <string>

struct unlockItemInfo;

// The furniture that the player has and uses. Answers come from the account while its progress counts, else
// from the device; changes go to both.
namespace DecorateDataManager {

// ---- 1 or 0; `saveString` is room + piece
int getItemUnlock(const unlockItemInfo& info);  // is its piece furnished, with whichever style?
int getItemUnlock(const std::string& saveString);
int getItemSkinUnlock(const unlockItemInfo& info);

std::string getCurrentSkin(const unlockItemInfo& info);  // the style that its piece shows; empty for none
std::string getCurrentSkin(const std::string& saveString);

void setItemUnlock(const unlockItemInfo& info);
void setItemSkinUnlock(const unlockItemInfo& info);
void setCurrentSkin(const unlockItemInfo& info);
bool FurnishIfBare(const unlockItemInfo& info);  // a piece's first style is the one it shows; true if it was

// ---- on the device alone, by whole keys
void setItemUnlock(const std::string& key);
void setItemSkinUnlock(const std::string& key);
void setCurrentSkin(const std::string& key, const std::string& value);

// ---- a style is new until it has stood in its room
bool IsNew(const unlockItemInfo& info);
bool WasSeen(const unlockItemInfo& info);
void SetSeen(const unlockItemInfo& info);

}  // namespace DecorateDataManager
