#include "game/homescene/unlock/coin_offer.h"

#include "engine/scene/node.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"

void CoinOfferTip::OfferCoins(bool affordable) {
    const bool hasGarden = GameDataManager::getGardenLevel() > 0;
    NoUnLockTipObj->SetActive(!hasGarden);
    GoCollectGoldCoinBtn->SetActive(hasGarden && !affordable);
    UnLockBtn->SetActive(hasGarden && affordable);
}

namespace PriceWords {

static std::string WithNumber(const char* key, int number) {
    return CFunc::Replaced(GPLocalizeMgr::GetLocalizedValue(key), "#", std::to_string(number));
}

std::string Cost(int price) { return WithNumber("ID_Decoration_cost", price); }
std::string Missing(int amount) { return WithNumber("ID_Not_Quite", amount); }

}  // namespace PriceWords
