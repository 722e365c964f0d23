#pragma once
#include "game/core/tools/screen_singleton.h"

struct NeedUnlockItemInfo;

// How something became the player's. Coins and coupons have the numbers of their locks.
namespace UnlockWay {
inline constexpr int stars = 1, video = 2, coins = 4, present = 5, outfit = 6;  // coupons count as a present
}

// The window that shows what the player's stars have just opened. Check when the stars rise, show when the
// result has been seen.
class NewItemWindow : public ScreenSingleton<NewItemWindow> {
public:
    static constexpr int offerToGoHome = 1, offerToUse = 2;

    // Every way also opens a room that is due; `checkRole` looks for the first character.
    virtual void UnlockItem(int unlockType, bool checkRole) = 0;
    virtual void Show(int unlockType) = 0;  // with one of the two offers; nothing when nothing is new
    virtual void WasShown(const NeedUnlockItemInfo& /*goal*/) {}  // by a card: it is no news any more
};
