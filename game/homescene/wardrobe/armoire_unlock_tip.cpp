/*
 * Offers the item of a wardrobe cell for coins, coupons or a video, showing the controls that
 * match its lockType. InitMyself has to come before a purchase button can work, since it stores
 * the cell and sets isVideoADType. Coins and coupons end in this tip's HandOver, while a video
 * goes to ArmoireAdHandler, which pays out later. Both ways take the cell out of the tip, so a
 * second tap finds nothing to sell.
 */
#include "game/homescene/wardrobe/armoire_unlock_tip.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/homescene/wardrobe/armoire_ad_handler.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/homescene/wardrobe/armoire_ui.h"
#include "game/homescene/wardrobe/wardrobe.h"
#include "game/platform/reports/tga_event.h"

void ArmoireUnLockTip::InitMyself(Ref<ArmoireListItemCell> cell) {
    armoireListItemCell = cell;
    const armoireItemInfo& item = cell->Item();
    titleText->SetText("解锁装扮");
    Thumbnail::Load(item.PictureUrl(), showImg, loading, "");

    isVideoADType = item.lockType == armoireItemInfo::Video;
    videoBtn->SetActive(isVideoADType);
    coinParent->SetActive(item.lockType == armoireItemInfo::Coins);
    CouponParent->SetActive(item.lockType == armoireItemInfo::Coupons);
    AskCoins(item.coinNum, CurrencyMgr::getCoin() >= item.coinNum);
    AskCoupons(item.couponNum);
    if (isVideoADType) TGAEvent::RewardADLocationEvent(ArmoireAdHandler::placement);
}

void ArmoireUnLockTip::OnToUnLockClick() {
    if (!armoireListItemCell) return;
    // When the coins can't be taken, the tip is filled again and so compares the price with the
    // current balance.
    if (CurrencyMgr::CostCoin(armoireListItemCell->Item().coinNum))
        HandOver("coin");
    else
        InitMyself(armoireListItemCell);
}

void ArmoireUnLockTip::CouponUnlock() {
    // The cell is checked before PayCoupons, so no coupons are spent when there is nothing to
    // sell.
    if (armoireListItemCell && PayCoupons(armoireListItemCell->Item().couponNum)) HandOver("item");
}

void ArmoireUnLockTip::HandOver(const char* way) {
    Vanish();
    // The local reference holds the cell for the next call, which is passed an item that lives
    // inside it.
    const Ref<ArmoireListItemCell> cell = std::exchange(armoireListItemCell, nullptr);
    Wardrobe::HandOver(cell->Item(), cell, way);
    AudioManager::PlayUnlockFurnitureSound();
}

void ArmoireUnLockTip::ADBtnUnlock() {
    // Clearing the flag stops a second tap and also keeps CloseMySelf from reporting this offer as
    // unused.
    if (!std::exchange(isVideoADType, false)) return;
    Vanish();
    ArmoireAdHandler::Instance->ShowReward(std::exchange(armoireListItemCell, nullptr));
}

void ArmoireUnLockTip::GoGallyCoin() {
    TGAEvent::TrackCommonEvent("collect_coin_click");
    CloseMySelf(true);
    armoireListItemCell->node->GetInParents<ArmoireUI>()->OnClickCloseBtn();
}

void ArmoireUnLockTip::CloseMySelf(bool scroll) {
    if (scroll) GardenMr::Instance->ResetScaleAndPos();
    // Still set means that a video was offered and not started. The exchange reports that once,
    // even if the tip is closed twice.
    if (std::exchange(isVideoADType, false))
        TGAEvent::RewardADErrorCodeEvent(ArmoireAdHandler::placement, "505");
    PlayHide();
}
