#include "game/homescene/unlock/unlock_tips.h"

#include "game/homescene/unlock/coin_unlock_tip.h"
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
