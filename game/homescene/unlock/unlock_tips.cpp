/*
 * Sends what the player can't use yet to the matching pop-up: the star, coin and common tips are
 * opened and then filled with the thing in question, while a newly gained appearance goes to
 * GetDecorateWindow. In all three tips Open comes before the fill, so a tip takes its data while
 * already open.
 */
#include "game/homescene/unlock/unlock_tips.h"

#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/themes/theme_unlock_tip.h"
#include "game/homescene/unlock/coin_unlock_tip.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/unlock/star_unlock_tip.h"

void UnlockTips::OpenStarUnLockTip(const unlockItemInfo& info, int fromFlag) {
    starUnlockTip->Open();
    starUnlockTip->InitMyself(info, fromFlag);
}

void UnlockTips::CloseStarUnLockTip() { starUnlockTip->RealHide(); }

void UnlockTips::OpenCoinUnLockTip(const StylePtr& info, const Ref<DecoratelevelUpItemCell>& cell,
                                   bool isUnLock) {
    coinUnlockTip->Open();
    coinUnlockTip->InitMyself(info, cell, isUnLock);
}

void UnlockTips::OpenCommonUnLockTip(const std::string& itemName) {
    commonUnlockTip->Open();
    commonUnlockTip->Init(AppearanceDataMgr::Instance->GetAppearanceInfoByName(itemName));
}

void UnlockTips::OpenTanchu(const ThemePtr& info) { GetDecorateWindow::instance->ShowAppearance(info); }
