/*
 * Fills a snack's card and offers more when none is left, for coins or for a video. The price type
 * that Fill stores decides which button OnFrame shows, and whether a video offer is reported.
 */
#include "game/characters/travel/packing/food_item.h"

#include <algorithm>

#include "engine/draw/text.h"
#include "engine/motion/particles.h"
#include "game/characters/travel/packing/travel_tips.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/level/play/sparkle.h"
#include "game/level/props/property_btn.h"

void FoodItem::Fill(int id) {
    itemID = id;
    const FoodItemData snack = TravelManager::Get().GetFoodData(id);
    getType = snack.itemType;
    itemPrice->SetText(std::to_string(snack.itemPrice));
    int role = 0;
    // Roles count from 1 in the order of the faces: travelRole {1, 3} shows the first and the
    // third.
    for (const Ref<Node>& face : faces) face->SetActive(std::ranges::count(snack.travelRole, ++role) > 0);
    Show(snack.itemName, snack.itemInfo, id - TravelStore::firstFood);
}

void FoodItem::OnEnable() {
    if (getType == Video && TravelStore::GetTravelItemNum(itemID) == 0) Screen().RewardLocationMD();
}

void FoodItem::OnFrame() {
    // Asked each frame, so the number and the buttons follow a purchase by themselves.
    const bool isOut = ShowCount() == 0;
    buyBtn->SetActive(isOut && getType == Coins);
    videoBtn->SetActive(isOut && getType == Video);
}

void FoodItem::Pack(int id) {
    TravelManager::Get().PackFood(id);
    Screen().ShowPacked();
    // Putting one in closes the list; taking it out, with 0, leaves the list as it is.
    if (id != 0) Screen().OnFoodMaskClick();
}

const char* FoodItem::NoneLeftTip() const { return TravelTips::noSnack; }

void FoodItem::OnBuyBtnClick() {
    // Only a first check: the coins are taken, and may still be refused, when the dialog is
    // confirmed.
    if (CurrencyMgr::getCoin() < TravelManager::Get().GetFoodData(itemID).itemPrice)
        return Screen().UnlockTipMessage(TravelTips::tooFewCoins);
    Screen().OnBuyBtnClick(*this);
}

// The video itself is asked for by the button's RewardVideoButton, right after this.
void FoodItem::OnVideoBtnClick() {
    constexpr int plenty = 999;
    if (!Board().allAdsEnableState) return TravelStore::AddTravelItem(itemID, plenty);
    PropertyBtn::foodItemID = itemID;
    Screen().CloseForVideo();
}

void FoodItem::StarParticleObjIns() {
    if (!StarParticle) {
        StarParticle = StarParticleObj.Make(node)->Get<Particles>();
        ShapeSparkle(*StarParticle, partcileRatio);
    }
    StarParticle->Play();
}
