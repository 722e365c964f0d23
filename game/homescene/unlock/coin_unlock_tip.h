#pragma once
#include "game/homescene/rooms/unlock_item_info.h"
#include "game/homescene/unlock/coin_offer.h"

class DecoratelevelUpItemCell;

// Sells a style of furniture for coins or coupons.
class CoinUnLockTip : public CoinOfferTip {
public:
    void InitMyself(const StylePtr& info, const Ref<DecoratelevelUpItemCell>& cell, bool isUnLock);
    void OnToUnLockClick();  // with coins
    void CouponUnlock();
    void CloseMySelf(bool scroll);  // down to the garden, if asked

private:
    void HandOver();

    StylePtr unlockInfo;  // none once it is sold
    Ref<DecoratelevelUpItemCell> decoratelevelUpItemCell;

    CALLS(OnToUnLockClick, CouponUnlock, CloseMySelf)
};
