#pragma once
#include "game/homescene/unlock/coin_offer.h"

class ArmoireListItemCell;

// Sells an item of the wardrobe: for coins, for coupons or for a video.
class ArmoireUnLockTip : public CoinOfferTip {
public:
    void InitMyself(Ref<ArmoireListItemCell> cell);

    // ---- its buttons; the first that succeeds is the last that counts
    void OnToUnLockClick();  // with coins
    void CouponUnlock();
    void ADBtnUnlock();
    void GoGallyCoin();
    void CloseMySelf(bool scroll);  // down to the garden, if asked

private:
    void HandOver(const char* way);

    Ref<Node> videoBtn;
    FIELDS_WITH(CoinOfferTip, videoBtn)
    CALLS(OnToUnLockClick, CouponUnlock, ADBtnUnlock, GoGallyCoin, CloseMySelf)

    Ref<ArmoireListItemCell> armoireListItemCell;  // none once it is sold
    bool isVideoADType = false;                    // a video is on offer, and none was started
};
