/*
 * Sells one style and hands it on. InitMyself keeps the style and the cell it was asked from, a
 * button pays through OnToUnLockClick or CouponUnlock, and HandOver gives both to
 * GetDecorateWindow, which unlocks and shows the style. An empty unlockInfo means there is nothing
 * to sell, so both paying methods check it first.
 */
#include "game/homescene/unlock/coin_unlock_tip.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/furniture_guide.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/unlock/thumbnail.h"

void CoinUnLockTip::InitMyself(const StylePtr& info, const Ref<DecoratelevelUpItemCell>& cell,
                               bool isUnLock) {
    unlockInfo = info;
    decoratelevelUpItemCell = cell;
    titleText->SetText(GPLocalizeMgr::GetLocalizedValue("ID_Decoration_FurnitureLock_title"));
    Thumbnail::Request(info->ShowcaseUrl(false), showImg, loading, info->roomName);

    const bool forCoins = info->lockType == FurnitureLock::coins;
    coinParent->SetActive(forCoins);
    CouponParent->SetActive(!forCoins);
    forCoins ? AskCoins(info->coinNum, isUnLock) : AskCoupons(info->couponNum);
}

void CoinUnLockTip::OnToUnLockClick() {
    if (!unlockInfo || unlockInfo->lockType != FurnitureLock::coins) return;
    // If the payment fails, the tip is filled in again as not affordable, which swaps the buy
    // button for the way to the garden and shows what is missing.
    if (CurrencyMgr::CostCoin(unlockInfo->coinNum))
        HandOver();
    else
        InitMyself(StylePtr(unlockInfo), decoratelevelUpItemCell, false);
}

void CoinUnLockTip::CouponUnlock() {
    if (unlockInfo && PayCoupons(unlockInfo->couponNum)) HandOver();
}

void CoinUnLockTip::HandOver() {
    // Emptied before anything else happens, so the same style can't be paid for twice.
    const StylePtr style = std::exchange(unlockInfo, nullptr);
    Vanish();

    GetDecorateWindow& window = *GetDecorateWindow::instance;
    window.unlockItem = style;
    window.cell = decoratelevelUpItemCell;
    // UnlockItem reads unlockItem and cell, so they are set before it. Show comes after, as it
    // takes the style out of the window.
    window.UnlockItem(style->lockType, false);
    window.Show(GetDecorateWindow::offerToUse);
    if (Board().CoinTutor && style->lockType == FurnitureLock::coins) window.CoinUnlocktutor();
    AudioManager::PlayUnlockFurnitureSound();
}

// Nothing may stay in front of the garden that the player is sent to.
static void GoToGarden() {
    const Ref<Node> list = HomeController::Instance->decorateList;
    if (list->IsActive()) list->Get<DecorateListView>()->Hide();
    DecorateLevelUp::OnScreen().Hide();
    GardenMr::Instance->ResetScaleAndPos();
}

void CoinUnLockTip::CloseMySelf(bool scroll) {
    if (scroll) GoToGarden();
    // Leaving without buying ends the coin guide too; after a sale the window does that when it
    // closes.
    if (Board().CoinTutor) {
        DecorateLevelUp::OnScreen().Hide();
        FurnitureGuide::EndCoinGuide();
    }
    PlayHide();
}
