/*
 * Ties the wardrobe to the home screen: it opens the ArmoireUI screen, opens the selling tip for a
 * locked cell and completes a purchase. armoireUIOpen is set here and cleared by the screen
 * itself, so no second screen is made in between. Payments by coin, coupon and video all end in
 * HandOver, which has GetDecorateWindow unlock and show the item and then reports it.
 */
#include "game/homescene/wardrobe/wardrobe.h"

#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/homescene/wardrobe/armoire_unlock_tip.h"
#include "game/platform/reports/tga_event.h"

Ref<Node> Wardrobe::ShowArmoireUIPanel() {
    if (!Game5FingerController::isMoveEnabled || Board().armoireUIOpen) return nullptr;
    Board().armoireUIOpen = true;
    const Ref<Node> screen = Template("ArmoireUI").Make(node);
    screen->SetAsFirstSibling();
    return screen;
}

void Wardrobe::OpenCoinUnLockTip(Ref<ArmoireListItemCell> cell) {
    const armoireItemInfo& item = cell->Item();
    // The check goes by order, so the sellable types must stay together between Coins and Coupons;
    // a type outside that range opens no tip.
    if (item.lockType < armoireItemInfo::Coins || item.lockType > armoireItemInfo::Coupons) return;
    if (item.lockType == armoireItemInfo::Coins) {
        const bool isShort = CurrencyMgr::getCoin() < item.coinNum;
        Log::Write(isShort ? "金币不够" : "金币够");
        if (isShort && GameDataManager::getGardenLevel() > 0) TGAEvent::TrackCommonEvent("collect_coin_show");
    }
    armoireUnlockTip->Open();
    armoireUnlockTip->InitMyself(cell);
}

void Wardrobe::HandOver(const armoireItemInfo& item, Ref<ArmoireListItemCell> cell, const char* way) {
    GetDecorateWindow& window = *GetDecorateWindow::instance;
    // Item and cell are placed in the window before UnlockItem, whose arguments don't say which
    // outfit is meant.
    window.armoireItem = item;
    window.armoireCell = cell;
    window.UnlockItem(UnlockWay::outfit, false);
    window.ShowArmoire(GetDecorateWindow::offerToUse);
    TGAEvent::TrackFashionUnlockEvent("fashion_unlock", way);
    TGAEvent::TrackFashionPositionUnlockEvent("fashion_type", item.roleName + "_" + item.name);
}
