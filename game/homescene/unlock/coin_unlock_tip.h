#pragma once
#include "game/homescene/rooms/unlock_item_info.h"
#include "game/homescene/unlock/coin_offer.h"

class DecoratelevelUpItemCell;
class Image;
class Text;

// Sells a style of furniture for coins or coupons.
class CoinUnLockTip : public CoinOfferTip {
public:
    void InitMyself(const StylePtr& info, const Ref<DecoratelevelUpItemCell>& cell, bool isUnLock);
    void OnToUnLockClick();  // with coins
    void CouponUnlock();
    void CloseMySelf(bool scroll);  // down to the garden, if asked

private:
    void HandOver();

    Ref<Image> showImg;
    Ref<Text> titleText, tipText, costTipText,
        couponTipText;  // the last three: missing coins, coins, coupons
    Ref<Node> loading;
    StylePtr unlockInfo;  // none once it is sold
    Ref<DecoratelevelUpItemCell> decoratelevelUpItemCell;

    FIELDS_WITH(CoinOfferTip, showImg, titleText, tipText, costTipText, couponTipText, loading)
    CALLS(OnToUnLockClick, CouponUnlock, CloseMySelf)
};
