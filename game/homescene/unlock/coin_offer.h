#pragma once
#include "game/homescene/unlock/slide_in_tip.h"

// An unlock tip that may ask for coins. They grow in the garden: without one there is nothing to collect,
// and nothing to pay with.
class CoinOfferTip : public SlideInTip {
public:
    void OfferCoins(bool affordable);  // shows the one of the three below that fits

protected:
    Ref<Node> coinParent, CouponParent;                         // the ways to pay
    Ref<Node> NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn;  // no garden yet, too few, enough
    FIELDS_WITH(SlideInTip, coinParent, CouponParent, NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn)
};

// The line under a price's sign.
namespace PriceWords {
std::string Cost(int price);
std::string Missing(int amount);
}  // namespace PriceWords
