/*
 * Fills in the price part of an unlock pop-up and picks the button that fits the player's garden
 * and coins. AskCoins and AskCoupons only write texts and switch nodes. Coupons are spent in
 * PayCoupons, coins by the derived tip, and after a sale Vanish takes the pop-up away.
 */
#include "game/homescene/unlock/coin_offer.h"

#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"

// Without a garden both buttons stay off, even if the coins would do.
void CoinOfferTip::OfferCoins(bool affordable) {
    const bool hasGarden = GameDataManager::getGardenLevel() > 0;
    NoUnLockTipObj->SetActive(!hasGarden);
    GoCollectGoldCoinBtn->SetActive(hasGarden && !affordable);
    UnLockBtn->SetActive(hasGarden && affordable);
}

void CoinOfferTip::AskCoins(int price, bool affordable) {
    OfferCoins(affordable);
    costTipText->node->SetActive(affordable);
    tipText->node->SetActive(!affordable);
    costTipText->SetText(PriceWords::Cost(price));
    // With a price of 300 and 120 coins this says 180. When the coins suffice the number is zero
    // or negative, but the text is hidden.
    tipText->SetText(PriceWords::Missing(price - CurrencyMgr::getCoin()));
}

void CoinOfferTip::AskCoupons(int price) { couponTipText->SetText(PriceWords::Cost(price)); }

bool CoinOfferTip::PayCoupons(int price) {
    if (CurrencyMgr::CostCoupon(price)) return true;
    HomeController::Instance->ShowUnlockTipPopUp("ID_room_duihuanquan");
    return false;
}

void CoinOfferTip::Vanish() {
    // Freezing comes first, so no second tap can pay during the 0.2 seconds until RealHide.
    Freeze();
    HideBackground();
    ScaleTo(node, 1, 0.2f).SetEase(Ease::Linear).OnComplete([this] { RealHide(); });
}

namespace PriceWords {

static std::string WithNumber(const char* key, int number) {
    return CFunc::Replaced(GPLocalizeMgr::GetLocalizedValue(key), "#", std::to_string(number));
}

std::string Cost(int price) { return WithNumber("ID_Decoration_cost", price); }
std::string Missing(int amount) { return WithNumber("ID_Not_Quite", amount); }

}  // namespace PriceWords
