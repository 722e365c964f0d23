#pragma once
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/homescene/unlock/slide_in_tip.h"

// An unlock tip that may ask for coins. They grow in the garden: without one there is nothing to collect,
// and nothing to pay with.
class CoinOfferTip : public SlideInTip {
public:
    void OfferCoins(bool affordable);  // shows the one of the three below that fits

protected:
    void AskCoins(int price, bool affordable);  // the price or what is missing, and the button for it
    void AskCoupons(int price);
    bool PayCoupons(int price);  // tells the player when they are too few
    void Vanish();               // sold: it makes way for the new thing's window

    Ref<Image> showImg;
    Ref<Node> loading;
    Ref<Text> titleText;
    Ref<Text> tipText, costTipText, couponTipText;              // missing coins, coins, coupons
    Ref<Node> coinParent, CouponParent;                         // the ways to pay
    Ref<Node> NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn;  // no garden yet, too few, enough
    FIELDS_WITH(SlideInTip, showImg, loading, titleText, tipText, costTipText, couponTipText, coinParent,
                CouponParent, NoUnLockTipObj, GoCollectGoldCoinBtn, UnLockBtn)
};

// The line under a price's sign.
namespace PriceWords {
std::string Cost(int price);
std::string Missing(int amount);
}  // namespace PriceWords
