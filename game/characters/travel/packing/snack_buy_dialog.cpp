/*
 * Asks whether to buy one snack and carries out the answer. Open remembers the card, and both
 * answers end in Close, which forgets it at once although the window is still shrinking. A second
 * tap on either button therefore finds no card and does nothing.
 */
#include "game/characters/travel/packing/snack_buy_dialog.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "game/characters/travel/packing/food_item.h"
#include "game/characters/travel/packing/travel_tips.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/widgets/panel_tip.h"

static constexpr float fadeSeconds = 0.3f;

void SnackBuyDialog::Open(FoodItem& snack) {
    onOffer = &snack;
    const FoodItemData data = TravelManager::Get().GetFoodData(snack.itemID);
    buyItemName->SetText(data.itemName);
    buyItemInfo->SetText(data.itemInfo);
    buyItemPirce->SetText(std::to_string(data.itemPrice));
    buyItemImg->SetSprite(snack.Picture());

    node->SetActive(true);
    // A close that is still running has to stop, or its end would switch off the dialog just
    // opened.
    Tweens::Kill(buyItemPanel.Get());
    Tweens::Kill(buyMaskBg.Get());
    buyItemPanel->SetScale(0.6f);
    ScaleTo(buyItemPanel, 1, 0.35f).SetEase(Ease::OutBack);
    FadeTo(buyMaskBg, 0.5f, fadeSeconds);
    FadeTo(board, 0.9f, 0.1f).SetEase(Ease::Linear);
}

void SnackBuyDialog::OnBuyConfirm() {
    if (!onOffer) return;
    // The payment comes first, so a refusal hands nothing over.
    if (!CurrencyMgr::CostCoin(TravelManager::Get().GetFoodData(onOffer->itemID).itemPrice))
        return Close(TravelTips::tooFewCoins);
    TravelStore::AddTravelItem(onOffer->itemID, 1);
    AudioManager::PlayPropSound();
    onOffer->StarParticleObjIns();
    Close(TravelTips::bought);
}

void SnackBuyDialog::OnBuyCancel() {
    if (onOffer) Close(nullptr);
}

void SnackBuyDialog::Close(const char* tip) {
    onOffer = nullptr;
    FadeTo(buyMaskBg, 0, fadeSeconds).SetDelay(fadeSeconds);
    ScaleTo(buyItemPanel, 0.4f, fadeSeconds).SetEase(Ease::InBack).OnComplete([this, tip] {
        // The tip waits until the window has shrunk; a cancel passes null and shows none.
        node->SetActive(false);
        if (tip) unlockPop->Show(tip);
    });
}
