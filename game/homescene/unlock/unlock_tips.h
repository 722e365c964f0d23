#pragma once
#include "game/core/tools/screen_singleton.h"
#include "game/homescene/rooms/unlock_item_info.h"
#include "game/homescene/themes/appearance_info.h"

class CoinUnLockTip;
class DecoratelevelUpItemCell;
class StarUnLockTip;
class UICommonUnLockTip;

// The home screen's pop-ups for what the player has tapped and doesn't own yet.
class UnlockTips : public ScreenSingleton<UnlockTips> {
public:
    void OpenStarUnLockTip(const unlockItemInfo& info, int fromFlag);
    void CloseStarUnLockTip();
    // `isUnLock`: the player has the coins.
    void OpenCoinUnLockTip(const StylePtr& info, const Ref<DecoratelevelUpItemCell>& cell, bool isUnLock);
    void OpenCommonUnLockTip(const std::string& itemName);  // of a theme
    static void OpenTanchu(const ThemePtr& info);           // it is the player's now

private:
    Ref<StarUnLockTip> starUnlockTip;
    Ref<CoinUnLockTip> coinUnlockTip;
    Ref<UICommonUnLockTip> commonUnlockTip;
    FIELDS(starUnlockTip, coinUnlockTip, commonUnlockTip)
};
